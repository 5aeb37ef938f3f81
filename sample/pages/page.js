// What a button asks of the app: <button data-ask="SceneMove&scene_name=HomeScene">.
const ask = (text) => window.webkit.messageHandlers.app.postMessage(text);
addEventListener("click", (event) => {
    const button = event.target.closest("[data-ask]");
    if (button) ask(button.dataset.ask);
});
