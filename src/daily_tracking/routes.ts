export {};

declare module '../core/navigation' {
  interface RouteParams {
    DailyTracking: undefined;
    UpdateAWCLocation: { getLatLong?: boolean; updated_at?: string | null } | undefined;
  }
}
