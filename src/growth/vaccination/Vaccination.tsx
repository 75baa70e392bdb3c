import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getyearMonths, shownDay } from '../../core/dates';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { VeloraDatePicker } from '../../ui/dates';
import { FactCells } from '../../ui/facts';
import { Header } from '../../ui/headers';
import { OwnEntries, useLoad, useSubmit, useTimeout } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { drawnAs } from '../parts';
import {
  earliestVaccination,
  loadSchedule,
  saveVaccination,
  withVaccination,
  type VaccinationDueItem,
  type VaccinationDueReply,
} from './schedule';
import { VaccineRow } from './VaccineRow';

const TITLE = 'Vaccination List';
const SUBMITTED = 'Date submitted successfully';
const BAR_MS = 3000;

interface Entry {
  vaccineId: VaccinationDueItem['id'];
  date: string | null;
  fault?: string;
}

/** One beneficiary's vaccines, and the entry of the day on which one was given. */
export function Vaccination({ route: { params } }: ScreenProps<'Vaccination'>) {
  const id = params.beneficiary?.id;
  return id ? <Schedule key={id} id={id} /> : <NothingToShow title={TITLE} />;
}

function Schedule({ id }: { id: number | string }) {
  const today = useToday();
  const { data, isLoading, reload, setData } = useLoad(() => loadSchedule(id), { on: 'mount', onFault: showError });
  const [entry, setEntry] = useState<Entry>();
  const [showsBar, setShowsBar] = useState(false);
  useBackButton();

  useTimeout(() => setShowsBar(false), BAR_MS, showsBar);

  const { submit, isSending } = useSubmit(
    async (vaccineId: Entry['vaccineId'], givenDate: string) => {
      // A refusal may tell that it is recorded already, with another day.
      await saveVaccination(id, vaccineId, givenDate).catch(error => {
        void reload();
        throw error;
      });
      return { vaccineId, givenDate };
    },
    {
      about: data?.name,
      success: SUBMITTED,
      after: ({ vaccineId, givenDate }) => {
        setData(held => withVaccination(held ?? undefined, vaccineId, givenDate));
        void reload();
        // Another vaccine's day may be half entered by now.
        setEntry(open => (open?.vaccineId === vaccineId ? undefined : open));
        setShowsBar(true);
      },
      reopens: 'atOnce',
    },
  );

  const press = ({ vaccineId, date }: Entry) => {
    if (!date) return setEntry({ vaccineId, date, fault: 'Enter Vaccination Date' });
    void submit(vaccineId, date);
  };

  return (
    <Screen>
      <Header title={TITLE} hasBackButton />
      <ScrollView contentContainerStyle={styles.page}>
        {data && <Card {...data} />}
        {isLoading && <LoaderData />}
        {data?.vaccinationDueList?.map(vaccine => {
          const open = entry?.vaccineId === vaccine.id ? entry : undefined;
          return (
            <View key={vaccine.id} style={styles.vaccine}>
              <VaccineRow
                vaccine={vaccine}
                isOpen={!!open}
                onPress={() => setEntry(open ? undefined : { vaccineId: vaccine.id, date: null })}
              />
              {open && !vaccine.givenDate && vaccine.status !== 'Upcoming' && (
                <OwnEntries>
                  <View style={styles.panel}>
                    <VeloraDatePicker
                      label="Date of Vaccination"
                      mandate
                      customPlaceHolder=""
                      date={open.date}
                      errorMessage={open.fault}
                      minDate={earliestVaccination(data.dob, today)}
                      maxDate={today}
                      changeDate={date => setEntry({ vaccineId: vaccine.id, date })}
                    />
                    <VeloraButton text="SUBMIT" isDisable={isSending || open.date === vaccine.givenDate} onPress={() => press(open)} />
                  </View>
                </OwnEntries>
              )}
            </View>
          );
        })}
      </ScrollView>
      {showsBar && (
        <VeloraText role="status" style={styles.bar}>
          {SUBMITTED}
        </VeloraText>
      )}
    </Screen>
  );
}

function Card({ beneficiary_type, gender, name, name_native, awc_name = '', awc_code = '', dob }: VaccinationDueReply) {
  const today = useToday();
  return (
    <View style={styles.card}>
      <View style={styles.person}>
        <CategoryDisc {...drawnAs({ beneficiary_type, gender })} />
        <View style={styles.names}>
          <CustomText style={LOOK.heading}>{name_native || name}</CustomText>
          <CustomText style={LOOK.note}>{`${awc_name} (${awc_code})`}</CustomText>
        </View>
      </View>
      <FactCells
        facts={[
          ['Age', getyearMonths(dob, today)],
          ['DOB', shownDay(dob)],
          ['Gender', gender === 'M' ? 'Male' : 'Female'],
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 },
  card: { gap: 12, marginBottom: 8 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  vaccine: { borderBottomWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  panel: { paddingBottom: 16 },
  bar: { ...LOOK.label, padding: 16, textAlign: 'center', backgroundColor: COLOR.PALE_GREEN },
});
