import { Image } from 'expo-image';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { systemAlert } from '../../platform/alert';
import type { ListRecord } from '../../storage/cache/lists';
import { ArrowLink } from '../../ui/buttons';
import { FactCells, FactLines, type Fact } from '../../ui/facts';
import { AppBar } from '../../ui/frames';
import { useLoad } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { FullScreenLoader } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { loadAntenatalVisits } from './requests';
import { headOffer, mayBeEntered, numberOf, type AncVisit } from './visits';

const TITLE = 'Gestational Weight Gain/ANC Details';

/** A pregnant woman's antenatal visits, as the server plans them. */
export function ANCDetails({ route: { params } }: ScreenProps<'ANCDetail'>) {
  const { beneficiary } = params;
  return beneficiary ? <Visits key={beneficiary.id} beneficiary={beneficiary} /> : <NothingToShow title={TITLE} />;
}

function Visits({ beneficiary }: { beneficiary: ListRecord }) {
  const navigation = useNavigation();
  const today = useToday();
  const { data, fault, isLoading, isCurrent } = useLoad(() => loadAntenatalVisits(beneficiary), {
    needsCurrent: list => headOffer(list, today) === 'firstVisit' || list.anc_details?.some((_, place) => mayBeEntered(list, place, today)),
  });
  useBackButton();

  const list = data ?? {};
  const visits = list.anc_details ?? [];
  const found = data && headOffer(list, today);
  // The first visit may be on its way already. After a failure a press tells what is missing.
  const offer = found === 'firstVisit' && !isCurrent && !fault ? undefined : found;

  const enter = (visit: AncVisit) =>
    navigation.navigate('AddANCDetail', { beneficiary, ancNumber: numberOf(visit), ancDueDate: visit.anc_due_date, ancData: list });

  const takeOffer = () => {
    if (offer === 'chart') navigation.navigate('GraphData', { name: beneficiary.name, beneficiary_id: beneficiary.id });
    else if (visits.length === 0 || fault)
      systemAlert('ANC List Not Available', 'ANC list data is not avaiable. Please try again after sometime.');
    else enter(visits[0]);
  };

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <AppBar title={TITLE} />
      {isLoading ? (
        <FullScreenLoader />
      ) : (
        <ScrollView contentContainerStyle={styles.page}>
          <Pressable role="button" disabled={!offer} onPress={takeOffer} style={[styles.card, styles.line]}>
            <Image source={appImages.WEIGHT_GAIN} contentFit="contain" style={styles.picture} />
            <View style={styles.fill}>
              <VeloraText style={LOOK.heading}>Gestational Weight Gain</VeloraText>
              {offer && (
                <View style={styles.line}>
                  <VeloraText style={LOOK.note}>{offer === 'chart' ? 'ANC 1 Details' : 'Add ANC 1 Details'}</VeloraText>
                  {offer === 'chart' && <Icon name="check-all" size={18} color={COLOR.GREEN_2} />}
                </View>
              )}
            </View>
            {offer && <Icon name="chevron-right" color={COLOR.PRIMARY} />}
          </Pressable>
          {visits.map((visit, place) => (
            <VisitCard key={place} visit={visit} onEnter={isCurrent && mayBeEntered(list, place, today) ? () => enter(visit) : undefined} />
          ))}
        </ScrollView>
      )}
    </Screen>
  );
}

function VisitCard({ visit, onEnter }: { visit: AncVisit; onEnter?: () => void }) {
  const { t } = useI18n();
  const due: Fact = [numberOf(visit) === 1 ? 'Due till:' : 'Due on:', visit.anc_due_date];
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <CustomText role="heading" style={[LOOK.heading, styles.fill]}>{`${t('ANC')} ${numberOf(visit)}`}</CustomText>
        {!!visit.anc_date && <Icon name="check-circle" size={22} color={COLOR.GREEN_2} />}
        {onEnter && <ArrowLink text="Add Details" onPress={onEnter} />}
      </View>
      <FactLines facts={visit.anc_date ? [due, ['Actual Date:', visit.anc_date]] : [due]} />
      {!!visit.anc_date && (
        <FactCells
          facts={[
            ['Height:', visit.height],
            ['Weight:', visit.weight],
            ['Hb:', visit.hg],
          ]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16 },
  card: { ...LOOK.card, gap: 6, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  fill: { flex: 1 },
  picture: { width: 40, height: 40 },
});
