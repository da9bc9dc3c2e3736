// Read before anything else, by the oldest Node.js as well: whoever has one is told, and not shown where the newer code breaks.
const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || major === 21 || (major === 20 && minor < 19) || (major === 22 && minor < 12)) {
  console.error(`Node.js 20.19, or 22.12 or newer, is needed; this is ${process.versions.node}.`);
  console.error('请安装 Node.js 20.19，或 22.12 及更新版本。');
  process.exit(1);
}
