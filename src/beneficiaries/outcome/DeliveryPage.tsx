import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FormataStringData } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { appStore, type RootState } from '../../core/store/appStore';
import { showError, showToast } from '../../core/toast';
import { ChildCards, MoveResult, StepPage, updateChildrenDob, type PwToLmMigrationRequest } from '../../registration';
import type { ListRecord } from '../../storage/cache/lists';
import { VeloraEditDatePicker } from '../../ui/dates';
import { EntryPress, FieldFrame } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { useOpenedAt } from '../../ui/hooks';
import { screenPictures } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { childFormParams, deliveryBound, lackOfMother, moveBody, type Delivery } from './move';
import { MotherCard, OtherOutcome } from './parts';

export const DELIVERY_TITLE = 'Migrate To Lactating Mother';

const CHILD_NOTE = 'You will need to create a new born child Profile in the following step in order to finish the migration process.';

interface Props {
  mother: ListRecord;
  /** How many children may be added. */
  places: number;
  transactionId: string;
  onBack: () => void;
  onOtherOutcome: () => void;
}

export function DeliveryPage({ mother, places, transactionId, onBack, onOtherOutcome }: Props) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const session = useSession();
  const today = useToday();
  const children = useSelector((state: RootState) => state.childrenDetails.childrenPayload);
  const [formDate, setFormDate] = useState('');
  const [place, setPlace] = useState<Delivery['place_of_delivery']>('');
  const openedAt = useOpenedAt();
  const [migrationData, setMigrationData] = useState<PwToLmMigrationRequest>();

  const changeDate = (day: string) => {
    setFormDate(day);
    appStore.dispatch(updateChildrenDob(FormataStringData(day)));
  };
  const openChild = (childId?: string) => {
    if (!formDate) return showToast({ type: 'error', title: t('Alert'), text: 'Enter delivery date to add child' });
    const lack = lackOfMother(mother);
    if (lack) return showError(lack);
    navigation.navigate('AddChildDetailsMigrateForm', childFormParams(mother, formDate, childId));
  };
  const proceed = () => {
    if (session)
      setMigrationData(moveBody(mother, { formDate, place_of_delivery: place, transaction_id: transactionId }, children, session));
  };
  const finish = () => {
    setMigrationData(undefined);
    navigation.goToTab('Home');
  };

  return (
    <>
      <StepPage
        title={DELIVERY_TITLE}
        onBack={onBack}
        button={{ onPress: proceed, disabled: children.length === 0 || !formDate || !place }}
      >
        <OtherOutcome text="To enter miscarriage,abortion or still birth details" onPress={onOtherOutcome} />
        <Image source={screenPictures.motherWithChild} contentFit="contain" style={styles.picture} />
        <MotherCard mother={mother} showsEdd />
        <View>
          <VeloraEditDatePicker
            label="Date of Delivery"
            mandate
            editable
            date={formDate}
            minDate={deliveryBound(mother, today)}
            maxDate={{ type: 'days', limit: 0 }}
            changeDate={changeDate}
          />
          <PlaceOfDelivery chosen={place} onChoose={setPlace} />
          <ChildCards limit={places} onAdd={() => openChild()} onEdit={openChild} />
          <CustomText style={LOOK.note}>{`${t('Note:')} ${t(CHILD_NOTE)}`}</CustomText>
        </View>
      </StepPage>
      {migrationData && (
        <MoveResult
          migrationData={migrationData}
          openedAt={openedAt}
          fromMigrationHome
          navigateMigration={finish}
          onRefused={() => setMigrationData(undefined)}
        />
      )}
    </>
  );
}

const PLACES = [
  { place: 'Home', label: 'home', icon: 'home-outline' },
  { place: 'Institutional', label: 'Institutional', icon: 'hospital-building' },
] as const;

const PlaceOfDelivery = ({ chosen, onChoose }: { chosen: string; onChoose: (place: Delivery['place_of_delivery']) => void }) => (
  <FieldFrame label="Place of Delivery" mandate>
    <View style={styles.places}>
      {PLACES.map(({ place, label, icon }) => (
        <EntryPress
          key={place}
          role="radio"
          aria-checked={place === chosen}
          onPress={() => onChoose(place)}
          style={[styles.place, place === chosen && styles.chosen]}
        >
          <Icon name={icon} size={30} color={COLOR.LIGHT_BLUE} />
          <VeloraText style={styles.placeName}>{label}</VeloraText>
          {place === chosen && <Icon name="check-circle" size={20} color={COLOR.LIGHT_BLUE} style={styles.tick} />}
        </EntryPress>
      ))}
    </View>
  </FieldFrame>
);

const styles = StyleSheet.create({
  picture: { height: 130 },
  places: { flexDirection: 'row', gap: 12, marginBottom: 16 },
  place: { flex: 1, alignItems: 'center', padding: 10, borderWidth: 1, borderColor: COLOR.ALTO_APPROX, borderRadius: 12 },
  chosen: { borderColor: COLOR.LIGHT_BLUE, backgroundColor: COLOR.VERY_LIGHT_BLUE },
  placeName: { ...LOOK.label, textAlign: 'center', textTransform: 'capitalize' },
  tick: { position: 'absolute', top: 6, end: 6 },
});
