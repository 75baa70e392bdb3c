import { BENEFICIARY_TYPES, getScreenNameFromBeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { Destination } from '../../core/navigation';
import { identityLine } from '../record';
import type { MenuParams } from '../routes';
import { MENU_OF_LIST, type ListAction } from './listMenus';
import type { Situation, Subject } from './needs';

/** A profile from the referral register knows its category by the type, under which there is no menu and no list. */
const listNameOf = (screen: string): string =>
  BENEFICIARY_TYPES.some(type => type === screen) ? getScreenNameFromBeneficiaryType(screen) : screen;

export function listMenuOf(screen: string): ListAction[] {
  const name = listNameOf(screen);
  return Object.hasOwn(MENU_OF_LIST, name) ? MENU_OF_LIST[name] : [];
}

export const isEnabled = ({ needs }: ListAction, situation: Situation): boolean => needs?.(situation) ?? true;

/** The screen that an entry opens; none for those whose step the menu shows itself. */
export function destinationOf(entry: ListAction, subject: Subject): Destination | undefined {
  const { item, screenName, fromScreen } = subject;
  const params: MenuParams = {
    beneficiary: item,
    nextScreen: entry.nextScreen,
    listKey: entry.listKey ?? '',
    screenName: listNameOf(screenName),
    userName: identityLine(item, screenName),
    dob: item.dob,
    gender: item.gender,
    fromScreen,
  };
  if (entry.step) return undefined;
  if (entry.leadsTo) return entry.leadsTo(params, subject);
  return entry.directTo && ({ route: entry.directTo, params } as Destination);
}
