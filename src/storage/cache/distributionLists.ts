import { currentLanguage } from '../../core/i18n';
import { appStore } from '../../core/store/appStore';
import { fetchDataRequest } from './dataSlice';
import type { DistributionType } from './distributionQueue';

const ALL: DistributionType[] = [
  'children_6m_3y',
  'children_3y_6y',
  'pregnant_woman',
  'lactating_mother',
  'adolescent_girl',
];

/** Asks for the distribution lists of these categories. */
export function dispatchThrHcmLists({ types = ALL, refresh = false, lang = currentLanguage() } = {}): void {
  for (const type of types) {
    const screen = `thrHcmList_${type}` as const;
    appStore.dispatch(
      fetchDataRequest({ screen, apiName: screen, listKey: type, snpList: true, updateImageVector: true, refresh, lang }),
    );
  }
}
