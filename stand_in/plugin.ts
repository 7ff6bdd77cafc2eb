import { getRequestListener } from '@hono/node-server';
import type { Connect, Plugin } from 'vite';
import { server } from './server.ts';

const listener = getRequestListener(server.fetch);

function mount(middlewares: Connect.Server) {
  middlewares.use((request, response, next) => {
    if (request.url?.startsWith('/stand_in/')) void listener(request, response);
    else next();
  });
}

/** Serves the stand-in beside the app: during development, in the tests and in the preview of a build. */
export function standIn(): Plugin {
  return {
    name: 'stand-in',
    configureServer: ({ middlewares }) => mount(middlewares),
    configurePreviewServer: ({ middlewares }) => mount(middlewares),
  };
}
