import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { shownDay } from '../../../core/dates';
import { appStore, type RootState } from '../../../core/store/appStore';
import { genderWord } from '../../../core/text/labels';
import { IconButton } from '../../../ui/buttons';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { Question } from '../../../ui/choices';
import { Icon } from '../../../ui/Icon';
import { appImages } from '../../../ui/images';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { deleteChildrenDetails, type ChildDetailsRecord } from '../../childrenSlice';

interface Props {
  /** How many children the mother may have. */
  limit: number;
  onAdd: () => void;
  onEdit: (childId: string) => void;
}

/** The children of the mother who is being entered, and a place for each that she may still add. */
export function ChildCards({ limit, onAdd, onEdit }: Props) {
  const children = useSelector((state: RootState) => state.childrenDetails.childrenPayload);
  const [toRemove, setToRemove] = useState<string>();

  return (
    <View style={styles.list}>
      {children.map(child => (
        <ChildCard key={child.id} child={child} onEdit={() => onEdit(child.id)} onRemove={() => setToRemove(child.id)} />
      ))}
      {Array.from({ length: limit - children.length }, (_, place) => (
        <AddPlace key={place} isMandatory={place === 0 && children.length === 0} onPress={onAdd} />
      ))}
      {toRemove !== undefined && <LactatingMotherDeleteChildConfirm id={toRemove} onClose={() => setToRemove(undefined)} />}
    </View>
  );
}

const Newborn = () => (
  <View style={styles.picture}>
    <CategoryIcon type="children_0m_6m" size={26} color={COLOR.LIGHT_BLUE} />
  </View>
);

const ChildCard = ({ child, onEdit, onRemove }: { child: ChildDetailsRecord; onEdit: () => void; onRemove: () => void }) => (
  <View role="group" aria-label={child.name} style={styles.card}>
    <Newborn />
    <View style={styles.texts}>
      <CustomText numberOfLines={1} style={LOOK.label}>
        {child.name}
      </CustomText>
      <View style={styles.facts}>
        <VeloraText style={LOOK.note}>{genderWord(child.gender)}</VeloraText>
        <CustomText style={LOOK.note}>{shownDay(child.dob)}</CustomText>
      </View>
    </View>
    <IconButton icon="delete-outline" label="Delete" color={COLOR.ALERT_RED} onPress={onRemove} />
    <IconButton icon="pencil-outline" label="Edit" color={COLOR.LIGHT_BLUE} onPress={onEdit} />
  </View>
);

const AddPlace = ({ isMandatory, onPress }: { isMandatory: boolean; onPress: () => void }) => (
  <Pressable role="button" onPress={onPress} style={[styles.card, styles.free]}>
    <Newborn />
    <View style={styles.texts}>
      <VeloraText style={LOOK.label}>Add Child Details</VeloraText>
      {isMandatory && <VeloraText style={styles.badge}>Mandatory</VeloraText>}
    </View>
    <Icon name="arrow-right-circle" size={28} color={COLOR.LIGHT_BLUE} style={styles.arrow} />
  </Pressable>
);

function LactatingMotherDeleteChildConfirm({ id, onClose }: { id: string; onClose: () => void }) {
  const remove = () => {
    onClose();
    appStore.dispatch(deleteChildrenDetails(id));
  };
  return (
    <Question
      picture={appImages.beneficiaryDeceased}
      lines={['Are you sure you want to remove the child?']}
      yes="YES"
      no="NO"
      yesFirst
      onYes={remove}
      onNo={onClose}
      onClose={onClose}
    />
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, marginBottom: 16 },
  card: { ...LOOK.card, minHeight: 68, flexDirection: 'row', alignItems: 'center', paddingStart: 12, paddingVertical: 10 },
  free: { borderWidth: 1, borderStyle: 'dashed', borderColor: COLOR.LIGHT_BLUE },
  picture: { ...LOOK.disc(40), backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  texts: { flex: 1, gap: 2, marginStart: 10 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  badge: {
    ...LOOK.note,
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    borderRadius: 8,
    color: COLOR.ALERT_RED,
    backgroundColor: COLOR.QUATERNARY,
  },
  arrow: { marginHorizontal: 10 },
});
