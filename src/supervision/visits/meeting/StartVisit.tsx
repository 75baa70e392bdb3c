import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { appNavigation, type ScreenProps } from '../../../core/navigation';
import { Api, dataOf, postSealed } from '../../../core/request';
import { fillPlaces } from '../../../core/text/labels';
import { showError } from '../../../core/toast';
import { EmptyListAnimation } from '../../../ui/animations';
import { EntryPress } from '../../../ui/fields';
import { BottomBar } from '../../../ui/frames';
import { useLoad } from '../../../ui/hooks';
import { appImages } from '../../../ui/images';
import { EmptyList, RowList } from '../../../ui/lists';
import { LOOK } from '../../../ui/look';
import { SearchField } from '../../../ui/search';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import { roughAge } from '../../ages';
import {
  ActionButton,
  BLUE,
  Card,
  fullName,
  GREY,
  Middle,
  NAVY,
  NoData,
  ORANGE,
  ProgressBarModal,
  SupervisionScreen,
  TYPE,
} from '../../kit';
import { useMeeting, type Meeting } from '../../meetDetails';
import { stillToVisit } from './limits';
import { HOME_VISIT, INFRA_VISIT, type StoredVisit, type VisitCategory, type VisitedPerson } from './types';
import { Visited } from './Visited';
import { useIsStored } from './visitStore';

const TITLE = 'Start Visit';

async function getBenificirylisting({ zone_id: awc_id, state_id, district_id, project_id }: Meeting): Promise<VisitedPerson[]> {
  const centre = { awc_id, state_id, district_id, project_id };
  const reply = await postSealed<VisitedPerson[]>(Api.BeneficiaryListingApiForMeeting, centre, { toldByHttp: true });
  // The list may come as an object with its places for keys.
  return Object.values(dataOf(reply, []));
}

/** Says with whom a visit is made, and for a home visit asks whose home it is. */
export function StartVisit({ route: { params } }: ScreenProps<'StartVisit'>) {
  const meeting = useMeeting();
  if (!meeting || !params.VisitType) return <NoData title={TITLE} />;
  return <Start meeting={meeting} category={params.VisitType} visits={params.visitDataArray ?? []} />;
}

function Start({ meeting, category, visits }: { meeting: Meeting; category: VisitCategory; visits: StoredVisit[] }) {
  const type = category.category_title;
  const isHomeVisit = type === HOME_VISIT;
  const today = useToday();
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<VisitedPerson | null>(null);
  const [hadRows, setHadRows] = useState(false);
  const isStored = useIsStored();
  const { data, fault, isBusy } = useLoad(() => getBenificirylisting(meeting), {
    enabled: isHomeVisit,
    // A second load would cover her choice.
    afterSaves: false,
    guardMs: 10_000,
    onLoaded: rows => rows.length > 0 && setHadRows(true),
    onFault: showError,
  });

  const keyOf = (person: VisitedPerson) => person.beneficiary_id || person.id;
  const row = (person: VisitedPerson) => {
    const isChosen = chosen !== null && keyOf(chosen) === keyOf(person);
    const mark = <Image source={isChosen ? appImages.ITEM_SELECT : appImages.ELLIPSE} style={styles.mark} />;
    return (
      <EntryPress role="radio" aria-checked={isChosen} onPress={() => setChosen(person)} style={[styles.row, isChosen && styles.chosen]}>
        <Visited person={person} age={roughAge(person.dob, today)} end={mark} />
      </EntryPress>
    );
  };

  function noRows() {
    if (!isHomeVisit || isBusy || fault) return null;
    if (!data) return <EmptyList text="Request timeout" />;
    return (
      <EmptyList
        picture={<EmptyListAnimation />}
        title="Home Visits Unavailable Today"
        text="You can only conduct a home visit if it's scheduled for the AWW. Currently, there are no home visits planned for today."
      />
    );
  }

  return (
    <SupervisionScreen title={TITLE}>
      <WithWhom meeting={meeting} type={type} />
      {hadRows ? (
        <>
          <VeloraText style={styles.ask}>Select a beneficiary whose home you are visiting today :</VeloraText>
          <SearchField text={search} onChange={setSearch} placeholder="Search by beneficiary name" style={styles.search} />
          <RowList rows={stillToVisit(data ?? [], visits, search)} keyOf={keyOf} row={row} empty={<EmptyList text="No data available" />} />
        </>
      ) : (
        <Middle>{noRows()}</Middle>
      )}
      <BottomBar holdsNothing={isStored}>
        <ActionButton
          text="Start Visit"
          disabled={isStored || (isHomeVisit && !chosen)}
          color={chosen || type === INFRA_VISIT ? NAVY : GREY}
          onPress={() => appNavigation.navigate('AbountVisit', { VisitType: category, selectedItem: chosen })}
        />
      </BottomBar>
      <ProgressBarModal visible={isBusy} />
    </SupervisionScreen>
  );
}

function WithWhom({ meeting, type }: { meeting: Meeting; type: string }) {
  const { t } = useI18n();
  const isCentred = type === INFRA_VISIT;
  const initials = [meeting.first_name, meeting.last_name].map(name => String(name ?? '').charAt(0)).join(' ');
  return (
    <Card style={[styles.card, !isCentred && styles.beside]}>
      <View style={styles.avatar}>
        <CustomText style={styles.initials}>{initials}</CustomText>
      </View>
      <View style={[styles.texts, isCentred && styles.centred]}>
        <CustomText style={TYPE.text}>{fillPlaces(t('You are starting {0} with'), t(type))}</CustomText>
        <CustomText style={TYPE.title}>{fullName(meeting)}</CustomText>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', margin: 15 },
  beside: { flexDirection: 'row' },
  texts: { flexShrink: 1, gap: 4 },
  centred: { alignItems: 'center' },
  avatar: { ...LOOK.disc(52), backgroundColor: ORANGE },
  initials: { ...TYPE.title, fontSize: 16, color: COLOR.WHITE },
  ask: { ...TYPE.label, marginHorizontal: 15 },
  search: { marginHorizontal: 15, marginVertical: 8 },
  row: {
    marginHorizontal: 15,
    marginVertical: 5,
    padding: 11,
    borderWidth: 1,
    borderColor: GREY,
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  chosen: { padding: 10, borderWidth: 2, borderColor: BLUE },
  mark: { width: 22, height: 22 },
});
