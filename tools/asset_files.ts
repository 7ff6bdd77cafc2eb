import { globSync, readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

const list = () => globSync(['lib/**/asset/**/*.*', 'flags/*.*']).map((file) => file.replaceAll('\\', '/'));

const texts = () =>
  Object.fromEntries(
    list()
      .filter((file) => file.includes('/asset/language/'))
      .map((file) => [file, JSON.parse(readFileSync(file, 'utf8'))]),
  );

/** What the app asks for at each start, as one file each. */
const collections = {
  /** A web server's answer can't tell a missing picture from a page. */
  'assets.json': list,
  /** All texts in all languages, by their files. */
  'texts.json': texts,
};

/** Pictures and text files keep the address that the code names them by, in the dev server and in the build. */
export function assetFiles(): Plugin {
  return {
    name: 'asset-files',
    configureServer(server) {
      for (const [name, collect] of Object.entries(collections))
        server.middlewares.use(`/${name}`, (_request, response) => {
          response.setHeader('Content-Type', 'application/json');
          response.end(JSON.stringify(collect()));
        });
    },
    generateBundle() {
      for (const fileName of list()) {
        if (!fileName.includes('/asset/language/'))
          this.emitFile({ type: 'asset', fileName, source: readFileSync(fileName) });
      }
      for (const [fileName, collect] of Object.entries(collections))
        this.emitFile({ type: 'asset', fileName, source: JSON.stringify(collect()) });
    },
  };
}
