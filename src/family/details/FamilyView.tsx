import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { appNavigation } from '../../core/navigation';
import {
  deleteFamily,
  deleteFromFamily,
  isRefused,
  removeRefusedMember,
  type Family,
  type FamilyMemberRecord,
} from '../../storage/families/families';
import { Question } from '../../ui/choices';
import { BottomSheet } from '../../ui/frames';
import { useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { EmptyList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_SIZE } from '../../ui/tokens';
import { OptionCards, RegisterBeneficiaryCard } from '../OptionCards';
import { PersonLines, PictureButton } from '../pieces';
import type { MemberRoad } from '../routes';
import { stored, useWasOnline } from '../survey';

interface Props {
  family: Family | undefined;
  /** The screen that shows it. */
  screen: MemberRoad['returnTo'];
  /** For a head without members. */
  mayDeleteHead: boolean;
  onMemberDeleted: () => Promise<void>;
  onHeadDeleted: () => void;
}

/** A family's card, with the ways to delete and to add people. A deletion waits on the phone for the next sync. */
export function FamilyView({ family, screen, mayDeleteHead, onMemberDeleted, onHeadDeleted }: Props) {
  const { t } = useI18n();
  const wasOnline = useWasOnline();
  const [showsSheet, setShowsSheet] = useState(false);
  const [doomed, setDoomed] = useState<FamilyMemberRecord>();
  const isFromList = screen === 'FamilyHeadMemberListing';
  const head = family?.head;
  const wasRefused = (person: FamilyMemberRecord) => !!family && isRefused(family, person);

  const { submit: remove, isSending } = useSubmit(
    async (of: Family, person: FamilyMemberRecord) => {
      const { id, dob, gender, name } = person;
      const { family_id, id: head_id } = of.head;
      const isHead = person === of.head;
      if (isRefused(of, person)) await stored(isHead ? deleteFamily(of.id) : removeRefusedMember(family_id, person));
      else {
        const parent_id = isHead ? '1' : '2';
        await stored(deleteFromFamily({ head_id: head_id!, id: id!, parent_id, family_id, ...(isFromList && { dob, gender, name }) }));
      }
      if (!isHead) await onMemberDeleted();
      return { isHead };
    },
    {
      about: (_, { name }) => name,
      success: 'Deleted',
      after: ({ isHead }) => isHead && onHeadDeleted(),
      holdsNothing: true,
      reopens: 'atOnce',
    },
  );
  const add = (route: 'FamilyMemberListing' | 'FamilyMemberForm') => {
    setShowsSheet(false);
    if (head) appNavigation.navigate(route, { familyId: head.family_id, returnTo: screen });
  };

  /** Whom the back end doesn't know yet it can't delete; whom it has refused the worker can give up. */
  const bin = (person: FamilyMemberRecord, onPress: () => void) => {
    const isActive = !isSending && (!!person.id || wasRefused(person));
    return (
      <View style={styles.bin}>
        <PictureButton
          picture={isActive ? appImages.DELETE_ICON : appImages.DISABLE_DELETE}
          label={`${t('Delete')} ${person.name}`}
          size={24}
          disabled={!isActive}
          onPress={onPress}
        />
      </View>
    );
  };
  const members = head?.members.filter(member => !member.isDeleted) ?? [];

  return (
    <ScrollView contentContainerStyle={styles.content}>
      {head && (!head.isDeleted || members.length > 0) && (
        <View style={styles.card}>
          {!head.isDeleted && (
            <View style={styles.person}>
              <Image source={appImages.HEAD_ICON} contentFit="contain" style={styles.headIcon} />
              <View style={styles.grow}>
                <VeloraText style={styles.tag}>FAMILY HEAD</VeloraText>
                <PersonLines person={head} />
              </View>
              {(mayDeleteHead || wasRefused(head)) && head.members.length === 0 && bin(head, () => remove(family!, head))}
            </View>
          )}
          {members.map((member, place) => (
            <View key={member.id ?? `new ${place}`} style={[styles.person, styles.member]}>
              <PersonLines person={member} />
              {bin(member, () => setDoomed(member))}
            </View>
          ))}
        </View>
      )}

      {isFromList && (!head || head.isDeleted) ? (
        <EmptyList text="No data Found" fills />
      ) : (
        <RegisterBeneficiaryCard
          headingText="Add Family Members"
          text="Add remaining family members like spouse and children"
          picture={appImages.FAMILY_MEMBERS_ICON}
          go={appImages.FAMILY_HEAD_NEXT}
          onPress={() => setShowsSheet(Boolean(head))}
        />
      )}

      <BottomSheet visible={showsSheet} onClose={() => setShowsSheet(false)} style={styles.sheet}>
        <OptionCards wasOnline={wasOnline} onKnown={() => add('FamilyMemberListing')} onNew={() => add('FamilyMemberForm')} />
      </BottomSheet>
      {head && doomed && (
        <DeletionQuestion
          onAnswer={isSure => {
            setDoomed(undefined);
            if (isSure) void remove(family!, doomed);
          }}
        />
      )}
    </ScrollView>
  );
}

function DeletionQuestion({ onAnswer }: { onAnswer: (isSure: boolean) => void }) {
  return (
    <Question
      picture={appImages.beneficiaryDeceased}
      lines={['Are you sure you want to delete family member?']}
      yes="YES"
      no="NO"
      onYes={() => onAnswer(true)}
      onNo={() => onAnswer(false)}
      onClose={() => onAnswer(false)}
    />
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  card: { ...LOOK.card, paddingHorizontal: 14 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  member: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: COLOR.SILVER_APPROX },
  grow: { flex: 1 },
  headIcon: { width: 40, height: 40 },
  bin: { marginHorizontal: -10 },
  tag: { ...LOOK.label, fontSize: FONT_SIZE.f10, color: COLOR.ROMAN_APPROX },
  sheet: { paddingHorizontal: 16, paddingVertical: 24, backgroundColor: COLOR.WILD_SAND },
});
