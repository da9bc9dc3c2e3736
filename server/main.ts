import { createServer } from 'node:http';
import { join, resolve } from 'node:path';
import { serveFiles } from './files';

const BUILD = resolve(import.meta.dirname, '../build');
const port = Number(process.env.PORT ?? 8080);

const files = serveFiles({ '/': join(BUILD, 'page'), '/resource/': join(BUILD, 'pack') });

const server = createServer(async (request, response) => {
  try {
    if (await files(request, response)) return;
    response.writeHead(404).end();
  } catch (error) {
    console.error(error);
    if (!response.headersSent) response.writeHead(500);
    response.end();
  }
});

server.on('error', (error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${port} is taken: choose another with PORT=… npm start` : error.message,
  );
  process.exit(1);
});
server.listen(port, () => console.log(`潮汐猎手: http://localhost:${port}`));
