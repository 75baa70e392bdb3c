import type { ComponentType } from 'react';
import { features } from './features';
import { NotBuiltYet } from './NotBuiltYet';
import routes from './routes.json';

const screens = Object.assign({}, ...features.map(feature => feature.screens ?? {})) as Record<
  string,
  (() => ComponentType<any>) | undefined
>;
const screenOfRoute: Partial<Record<string, string>> = routes.screenOfRoute;

/** The screen that a route shows. Its module is loaded here, when the route is first opened. */
export const screenFor = (route: string): ComponentType<any> =>
  screens[screenOfRoute[route] ?? route]?.() ?? NotBuiltYet;
