/**
 * The parameters of each route, as plain data. A feature declares those of its own routes in its `routes.ts`:
 *
 *     declare module '../core/navigation' {
 *       interface RouteParams {
 *         StockRegister: undefined;
 *         AddStock: { row: StockRow };
 *       }
 *     }
 *
 * `| undefined` lets callers leave the parameters out.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface RouteParams {}

/** Has the names of the route tables as its keys; the shell fills it. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ListedRoutes {}

export type RouteName = keyof RouteParams | keyof ListedRoutes;

/** A listed route takes any parameters for as long as no feature has declared them. */
export type ParamsOf<Name extends RouteName> = Name extends keyof RouteParams ? RouteParams[Name] : Record<string, unknown> | undefined;

type Plain<Value> = Value extends (...args: never[]) => unknown
  ? never
  : Value extends object
    ? { [Key in keyof Value]: Plain<Value[Key]> }
    : Value;

/** What follows a route's name in a call. A parameter that was declared as a function can't be given. */
export type ParamsArgument<Name extends RouteName> =
  undefined extends ParamsOf<Name> ? [params?: Plain<ParamsOf<Name>>] : [params: Plain<ParamsOf<Name>>];

/** A route with its parameters, for tables and rules that say where something leads. */
export type Destination<Names extends RouteName = RouteName> = {
  [Name in Names]: undefined extends ParamsOf<Name> ? { route: Name; params?: ParamsOf<Name> } : { route: Name; params: ParamsOf<Name> };
}[Names];

/** What a screen can count on: a push message opens any route, and brings none of its parameters. */
export type GivenParams<Name extends RouteName> = [ParamsOf<Name>] extends [undefined]
  ? Record<never, never>
  : Partial<NonNullable<ParamsOf<Name>>>;
