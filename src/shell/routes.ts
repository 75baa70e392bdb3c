import table from './routes.json';

type Listed = Record<keyof typeof table.stacksOfRoute | 'DailyActivity' | 'More' | 'UserRole', true>;

declare module '../core/navigation' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ListedRoutes extends Listed {}

  interface RouteParams {
    DataSync: { previousScreen?: string } | undefined;
    NewMore: undefined;
    Notification: undefined;
    PostAwwHome: undefined;
  }
}

/** The routes that `routes.json` puts into any of these stacks or sets of stacks. */
export const routesIn = (...stacks: string[]): string[] => routesOf(table, stacks);

export const routesOf = ({ stacksOfRoute }: { stacksOfRoute: Record<string, string[]> }, stacks: string[]): string[] =>
  Object.entries(stacksOfRoute)
    .filter(([, own]) => own.some(stack => stacks.includes(stack)))
    .map(([route]) => route);

const screenOfRoute: Partial<Record<string, string>> = table.screenOfRoute;

/** Most routes show the screen of their own name. */
export const screenNameOf = (route: string): string => screenOfRoute[route] ?? route;
