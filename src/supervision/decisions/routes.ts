import type { AssignedEntry } from '../centres/entry';
import type { GrowthRow } from '../centres/loads';

declare module '../../core/navigation' {
  interface RouteParams {
    verifyPhoto: AssignedEntry;
    SupplementaryNutrition: undefined;
    /** It shows the chosen centre, whichever entry it is given. */
    GrouthMonitring: AssignedEntry | undefined;
    CorrectionWindow: GrowthRow;
    GrowthSuccessScreen: undefined;
  }
}
