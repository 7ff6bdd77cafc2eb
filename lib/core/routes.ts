/**
 * Every page by its name, written as a function: what it is opened with, and what it hands back when it closes. These
 * three open from the runtime itself; each feature adds its own in its `…_routes.ts`.
 */
export interface Routes {
  landing(): void;
  login(): void;
  error(details?: Record<string, unknown>): void;
}

export type RouteName = keyof Routes;
export type RouteArgs<N extends RouteName> = Parameters<Routes[N]>;
export type RouteResult<N extends RouteName> = ReturnType<Routes[N]>;
