export {};

declare module '../core/navigation' {
  interface RouteParams {
    UpdateAWCLocation: { getLatLong?: boolean; updated_at?: string | null } | undefined;
  }
}
