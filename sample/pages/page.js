// What a button asks of the app: <button data-ask="SceneMove&scene_name=HomeScene">.
const ask = (text) => window.webkit.messageHandlers.app.postMessage(text);
addEventListener("click", (event) => {
    const button = event.target.closest("[data-ask]");
    if (button) ask(button.dataset.ask);
});

// Says below a field what is wrong with it, until that is mended.
const check = (field) => {
    const caption = field.labels?.[0]?.textContent;
    const words = field.validity.valid ? ""
        : field.validity.valueMissing ? `${caption}を入力してください。`
        : `${caption}の形をご確認ください。`;
    let note = field.nextElementSibling;
    if (!note?.matches(".wrong")) {
        if (!words) return true;
        note = document.createElement("small");
        note.className = "wrong";
        field.after(note);
    }
    note.textContent = words;
    return !words;
};
addEventListener("input", (event) => {
    if (event.target.nextElementSibling?.matches(".wrong")) check(event.target);
});

// Enter leads to the next field; the last one sends the form.
addEventListener("keydown", (event) => {
    if (event.key !== "Enter" || event.isComposing || !event.target.form?.matches("[data-finish]")) return;
    const fields = [...event.target.form.querySelectorAll("input:not([type=hidden])")];
    const next = fields[fields.indexOf(event.target) + 1];
    if (!next) return;
    event.preventDefault();
    next.focus();
});

// The address in a form: <form data-finish novalidate>.
addEventListener("submit", (event) => {
    const form = event.target;
    if (!form.matches("[data-finish]")) return;
    event.preventDefault();
    const wrong = [...form.querySelectorAll("input")].filter((field) => !check(field));
    if (wrong.length > 0) return wrong[0].focus();
    const entries = [...new FormData(form)].filter(([, text]) => text !== "");
    ask(["FinishInput", ...entries.map(([name, text]) => name + "=" + text.replace(/[&=]/g, " "))].join("&"));
});
