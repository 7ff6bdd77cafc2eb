import { getRequestListener } from '@hono/node-server';
import type { Connect, Plugin } from 'vite';

/** The servers come when there is somebody to ask them: a build needs none. */
async function mount({ middlewares }: { middlewares: Connect.Server }) {
  const { server } = await import('./server.ts');
  const listener = getRequestListener(server.fetch);
  middlewares.use((request, response, next) => {
    if (request.url?.startsWith('/stand_in/')) void listener(request, response);
    else next();
  });
}

/** Serves the stand-in beside the app: during development, in the tests and in the preview of a build. */
export const standIn = (): Plugin => ({ name: 'stand-in', configureServer: mount, configurePreviewServer: mount });
