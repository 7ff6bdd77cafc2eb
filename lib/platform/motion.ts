const calm = globalThis.matchMedia?.('(prefers-reduced-motion: reduce)');

/** The customer has asked the system for less movement. */
export const prefersReducedMotion = () => calm?.matches ?? true;
