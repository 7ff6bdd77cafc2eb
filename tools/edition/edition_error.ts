import { inspect } from 'node:util';

/** What is wrong with an edition and where: one sentence for whoever makes it. */
export class EditionError extends Error {
  /** Vite prints it this way, without its way through the tools. */
  [inspect.custom]() {
    return this.message;
  }
}
