import { globSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const list = () => globSync(['lib/**/asset/**/*.*', 'flags/*.*']).map((file) => file.replaceAll('\\', '/'));

/**
 * Pictures and text files keep the address that the code names them by, in the dev server and in the build.
 * `/assets.json` lists them, since a web server's answer can't tell a missing picture from a page.
 */
export function assetFiles(): Plugin {
  return {
    name: 'asset-files',
    configureServer(server) {
      server.middlewares.use('/assets.json', (_request, response) => {
        response.setHeader('Content-Type', 'application/json');
        response.end(JSON.stringify(list()));
      });
    },
    generateBundle() {
      const files = list();
      for (const fileName of files) this.emitFile({ type: 'asset', fileName, source: readFileSync(fileName) });
      this.emitFile({ type: 'asset', fileName: 'assets.json', source: JSON.stringify(files) });
    },
  };
}
