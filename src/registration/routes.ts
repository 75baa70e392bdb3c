import type { ListRecord } from '../storage/cache/lists';

export type CategoryScreen =
  'PregnantWomen' | 'LactatingWoman' | 'Children_0m_6m' | 'Childrend_6m_3y' | 'Childrend_3y_6y' | 'Adolescent_girl';

/** A category's growth and nutritional details. */
export type DetailsScreen = `${CategoryScreen}2`;

/** What a list's row menu and the profile hand to the screens that they open. */
export interface RowParams {
  beneficiary?: ListRecord;
  /** The list to return to. */
  screenName?: string;
  nextScreen?: string;
  listKey?: string;
  fromScreen?: string;
  userName?: string;
  dob?: string;
  gender?: string;
}

/** What the choice of a day adds to them. `id` and `data` are those of that day's record. */
export interface ChosenDayParams extends RowParams {
  selectedDate?: string | null;
  beneficiary_id?: ListRecord['id'];
  id?: ListRecord['id'];
  data?: ListRecord;
}

type FormRoutes = Record<CategoryScreen, (RowParams & { fromMigrationScreen?: boolean }) | undefined>;
type DetailsRoutes = Record<DetailsScreen, ChosenDayParams>;

declare module '../core/navigation' {
  interface RouteParams extends FormRoutes, DetailsRoutes {
    Orphan: RowParams | undefined;
    SelectedDate: RowParams;
  }
}
