// What a button asks of the app: <button data-ask="SceneMove&scene_name=HomeScene">.
const ask = (text) => window.webkit.messageHandlers.app.postMessage(text);
addEventListener("click", (event) => {
    const button = event.target.closest("[data-ask]");
    if (button) ask(button.dataset.ask);
});
// The address in a form: <form data-finish>.
addEventListener("submit", (event) => {
    if (!event.target.matches("[data-finish]")) return;
    event.preventDefault();
    const entries = [...new FormData(event.target)].filter(([, text]) => text !== "");
    ask(["FinishInput", ...entries.map(([name, text]) => name + "=" + text.replace(/[&=]/g, " "))].join("&"));
});
