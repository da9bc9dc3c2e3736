/**
 * Written into each script that loads others, as it stands here. It fetches as the page's engine does: what is on its way
 * is heard. A broken line is tried again, a refusal isn't, and what has come once isn't asked for again.
 */
async function lateScript$(url, from) {
  lateScript$.come ??= new Set();
  if (lateScript$.come.has(url)) return;
  const most = 10;
  for (let tried = 1; ; tried++) {
    try {
      const answer = await globalThis.download(new URL(url, from).href);
      if (answer.ok) return void lateScript$.come.add(url);
      tried = most;
      throw Object.assign(new Error(`${answer.status} ${url}`), { status: answer.status });
    } catch (error) {
      if (tried >= most) throw error;
      await new Promise((done) => setTimeout(done, tried * 500));
    }
  }
}

/**
 * A browser remembers for good that a script didn't come: the panel it belongs to would stay shut until the page is loaded
 * anew. So scripts that are loaded when they are needed are fetched first, which may fail as often as it likes, and
 * imported once they lie in the browser's cache.
 */
export const lateScripts = () => ({
  name: 'late-scripts',
  apply: 'build',
  renderChunk(code, chunk, _options, { chunks }) {
    const withAll = (name, seen = new Set()) => {
      if (!chunks[name] || seen.has(name)) return seen;
      seen.add(name);
      for (const needed of chunks[name].imports) withAll(needed, seen);
      return seen;
    };
    const here = withAll(chunk.fileName);
    const changed = code.replace(/\bimport\((["'`])\.\/([^"'`]+)\1\)/g, (call, _quote, file) => {
      const name = chunk.dynamicImports.find((each) => each.endsWith(file));
      const urls = [...withAll(name)].filter((each) => !here.has(each)).map((each) => `./${each.split('/').at(-1)}`);
      const each = '(url) => lateScript$(url, import.meta.url)';
      return urls.length ? `Promise.all(${JSON.stringify(urls)}.map(${each})).then(() => ${call})` : call;
    });
    return changed === code ? null : { code: `${changed}\n${lateScript$}`, map: null };
  },
});
