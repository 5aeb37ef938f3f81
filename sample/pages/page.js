// What a button asks of the app: <button data-ask="SceneMove&scene_name=HomeScene">.
const ask = (text) => window.webkit.messageHandlers.app.postMessage(text);
addEventListener("click", (event) => {
    const button = event.target.closest("[data-ask]");
    if (button) ask(button.dataset.ask);
    // The next page knows who looks at it, too.
    const link = event.target.closest('a[href^="/webview/"]');
    if (link && !link.search) link.search = location.search;
});

// Lines end between phrases, as in the app: words stay whole, and particles with them. お and ご begin words, and
// two verbs may be one (読み返す).
const isBetween = (() => {
    const end = /[ぁ-えか-こさ-ん、。！？」』）]$/, start = /^([^ぁ-ん、。！？」』）…ー\s]|[おご]$)/;
    const pause = /[、。！？]$/, mark = /^[、。！？」』）…ー\s]/;
    const verb = /^[一-鿿]+[いきぎしちびみりえけげせてねべめれ]$/, kanji = /^[一-鿿]/;
    return (before, after) => pause.test(before) ? !mark.test(after)
        : end.test(before) && start.test(after) && !(verb.test(before) && kanji.test(after));
})();
const keepPhrases = (root) => {
    const words = new Intl.Segmenter("ja", {granularity: "word"});
    const nodes = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
        const node = nodes.currentNode;
        if (node.parentElement.closest("script, style")) continue;
        const phrases = [""];
        let before = "";
        for (const {segment} of words.segment(node.data.replaceAll("\u2060", ""))) {
            if (isBetween(before, segment)) phrases.push("");
            phrases[phrases.length - 1] += segment;
            before = segment;
        }
        const join = (phrase) =>
            phrase.replace(/[^\x00-\xff](?=[^\x00-\xff]|\d)|\d(?=[^\x00-\xff])/g, "$&\u2060");  // 第1話, too
        const goesOn = node.previousSibling && /^[ぁ-ん]/.test(phrases[0]);  // after a link
        node.data = (goesOn ? "\u2060" : "") + phrases.map(join).join("");
    }
};
addEventListener("DOMContentLoaded", () => {
    keepPhrases(document.body);
    // What a page says later, too.
    const later = new MutationObserver((changes) => changes.forEach(({target}) => keepPhrases(target)));
    later.observe(document.body, {childList: true, subtree: true});
});

// A history, newest first: {date, text, count}. What was given has a minus. `none`: the text of an empty one.
const showLines = (lines = [], unit, none) => {
    const list = document.createElement("ul");
    for (const {date, text, count} of lines) {
        const line = document.createElement("li");
        for (const [name, words] of [["time", date.replaceAll("-", ".")], ["span", text],
                                     ["b", (count > 0 ? "+" : "") + count + unit]]) {
            const part = document.createElement(name);
            part.textContent = words;
            line.append(part);
        }
        list.append(line);
    }
    if (lines.length === 0) list.textContent = none;
    document.currentScript.after(list);
};

// `none`: where there are none.
const showNames = (names = [], none) => {
    const list = document.createElement("ul");
    for (const name of names) list.appendChild(document.createElement("li")).textContent = name;
    if (names.length === 0) list.textContent = none;
    document.currentScript.after(list);
};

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

// A Japanese keyboard writes digits and dashes wide. Only postcodes and telephone numbers have a pattern.
addEventListener("change", ({target}) => {
    if (target.pattern) target.value = target.value.normalize("NFKC").replace(/[−ー]/g, "-");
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
// What the server is told: <form data-send="/webview/passport.php">. It answers with a message, or with a ticket
// that the app gets behind the words in data-then.
addEventListener("submit", async (event) => {
    const form = event.target;
    if (!form.matches("[data-send]")) return;
    event.preventDefault();
    const status = form.querySelector("[role=status]");
    try {
        const reply = await fetch(form.dataset.send + location.search,
                                  {method: "POST", body: new URLSearchParams(new FormData(form))});
        const {data} = await reply.json();
        status.textContent = data.message || "";
        if (data.ticket) ask(form.dataset.then + data.ticket);
    } catch {
        status.textContent = "通信に失敗しました。もう一度お試しください。";
    }
});
