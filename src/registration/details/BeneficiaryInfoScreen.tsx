import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BeneficiaryType, typeOfScreen } from '../../core/constants/beneficiaryLists';
import { DATE_FORMATS } from '../../core/dates';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import type { ListRecord } from '../../storage/cache/lists';
import { VeloraAccordion, VeloraStepper } from '../../ui/containers';
import { DatePicker } from '../../ui/dates';
import { FormScroll } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useTimedMessage } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { DEFINITIONS } from '../onePage/definitions';
import type { ChosenDayParams, DetailsScreen } from '../routes';
import { IN_PROGRESS } from '../shared/queueing';
import { completedOf, sectionStartOf, withMinimums } from './dayRecord';
import { SectionForm } from './SectionForm';
import { useDayRecord } from './useDayRecord';
import { leaveDetails, redirect } from './ways';

/** Records a beneficiary's growth and nutritional details of one day, section by section. */
export function BeneficiaryInfoScreen({ navigation, route: { name, params } }: ScreenProps<DetailsScreen>) {
  useBackButton();
  const { beneficiary, userName, selectedDate } = params;
  if (!beneficiary) return <NothingToShow title={userName ?? 'Beneficiary Information'} />;

  return (
    <Screen>
      <Header title={beneficiary.name || userName} hasBackButton backHandler={() => redirect(navigation, params)} />
      <Sections
        key={`${beneficiary.id} ${selectedDate}`}
        type={typeOfScreen(name.slice(0, -1))!}
        beneficiary={beneficiary}
        params={params}
      />
    </Screen>
  );
}

const ICONS: Record<string, IconName> = {
  'Health Tracking': 'heart-pulse',
  'Nutritional Supplements': 'pill',
  'Nutritional Intervention': 'heart-pulse',
};

interface Props {
  type: BeneficiaryType;
  beneficiary: ListRecord;
  params: ChosenDayParams;
}

function Sections({ type, beneficiary, params }: Props) {
  const navigation = useNavigation();
  const tell = useTimedMessage();
  const [date, setDate] = useState(() => params.selectedDate || dayjs().format(DATE_FORMATS.YYYY_MM_DD));
  /** Counted from 1; 0 while all are closed. */
  const [open, setOpen] = useState(0);

  const { steps } = DEFINITIONS[type];
  const day = { beneficiary_id: beneficiary.id, beneficiary_type: type, date };
  const { record, minimums, lasting, save } = useDayRecord(beneficiary, day);

  const outcome = record.id ? IN_PROGRESS.update : IN_PROGRESS.creation;
  const goOnFrom = (number: number) => () => {
    const after = () => (number < steps.length ? setOpen(number + 1) : leaveDetails(navigation, params, type));
    tell(outcome, { after });
  };

  return (
    <>
      <View style={styles.underDay} />
      <DatePicker selectedDate={params.selectedDate ?? undefined} chnagedDate={setDate} />
      {steps.length > 1 && (
        <VeloraStepper tabData={steps.map((_, tab) => ({ tab }))} activeStep={completedOf(steps, record)} selected={open} />
      )}
      <FormScroll contentContainerStyle={styles.sections}>
        {steps.map(({ sub_heading, form_fields }, place) => {
          const name = sub_heading ?? '';
          const icon = (isOpen: boolean) => <Icon name={ICONS[name]} color={isOpen ? COLOR.ROMAN_APPROX : COLOR.REGENT_GRAY} />;
          return (
            <VeloraAccordion
              key={name}
              d={{ name, icon: ICONS[name] && icon }}
              tab={place + 1}
              activeStep={open}
              toggleExpand={number => setOpen(number === open ? 0 : number)}
            >
              <SectionForm
                key={date}
                fields={withMinimums(form_fields, minimums)}
                start={sectionStartOf(form_fields, record, day, lasting)}
                beneficiary={beneficiary}
                record={record}
                onSubmit={save}
                success={outcome}
                after={goOnFrom(place + 1)}
              />
            </VeloraAccordion>
          );
        })}
      </FormScroll>
    </>
  );
}

const styles = StyleSheet.create({
  // The day's bar reaches up over this, and so leaves the header whole.
  underDay: { height: 15, backgroundColor: COLOR.ROMAN_APPROX },
  sections: { paddingBottom: 24 },
});
