import type { ScreenProps } from '../../core/navigation';
import { Api } from '../../core/request';
import { savedText } from '../../ui/hooks';
import { CBE_THEMES } from '../definitions';
import { MonthEntry } from './MonthEntry';
import { MonthView } from './MonthView';
import { cbeOffer } from './records';
import { ThemeField } from './ThemeField';

export const ViewCBE = () => <MonthView title="CBE" url={Api.EVENT_CBE_LIST} offerOf={cbeOffer} addLabel="Add CBE" />;

export function AddCBE({ route: { params } }: ScreenProps<'AddCBE'>) {
  const { isFirstTheme, allDataToSave: record = {}, themeEdit } = params;
  const theme = isFirstTheme === true ? 'first_theme' : 'second_theme';
  const themeDate = `${theme}_date` as const;
  const followsFirst = themeEdit === 'secondTheme' || themeEdit === 'secondThemeEdit';

  return (
    <MonthEntry
      key={JSON.stringify(params)}
      title="Add CBE"
      start={{ day: record[themeDate], value: CBE_THEMES.find(known => known === record[theme]) ?? '' }}
      afterDay={followsFirst ? Number(record.first_theme_date?.slice(8, 10) ?? 0) : 0}
      field={field => <ThemeField {...field} />}
      url={Api.EVENT_CBE_SAVE}
      bodyOf={(day, chosen) => ({ [theme]: chosen, [themeDate]: day })}
      message={savedText(themeEdit === 'fisrtThemeEdit' || themeEdit === 'secondThemeEdit')}
      closes={['AddCBE']}
      returnsTo="ViewCBE"
    />
  );
}
