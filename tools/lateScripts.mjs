/** Written into the page as it stands here. */
const fetched = async (url, from) => {
  const answer = await fetch(new URL(url, from));
  if (!answer.ok) throw new Error(`${answer.status} ${url}`);
  await answer.arrayBuffer();
};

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
      const each = `(url) => (${fetched})(url, import.meta.url)`;
      return urls.length ? `Promise.all(${JSON.stringify(urls)}.map(${each})).then(() => ${call})` : call;
    });
    return changed === code ? null : { code: changed, map: null };
  },
});
