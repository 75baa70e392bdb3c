import { Image } from 'expo-image';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import type { ScreenProps } from '../core/navigation';
import { TextLink } from '../ui/buttons';
import { EntryPress, FieldFrame } from '../ui/fields';
import { useTimeout } from '../ui/hooks';
import { appImages } from '../ui/images';
import { LOOK } from '../ui/look';
import { VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';
import { OptionCards } from './OptionCards';
import type { HeadKind } from './people';
import { Marker, SurveyScreen } from './pieces';
import { useSendWhenOnline, useWasOnline } from './survey';

const STATES = ['Alive', 'Dead'] as const;
type State = (typeof STATES)[number];

const TIP_MS = 7000;

/** Finds out who heads the new family. */
export function AddFamily({ navigation }: ScreenProps<'AddFamily'>) {
  const { t } = useI18n();
  const wasOnline = useWasOnline();
  const [mother, setMother] = useState<State>();
  const [father, setFather] = useState<State>();
  useSendWhenOnline();

  const answerForMother = (state: State) => {
    setMother(state);
    if (state === 'Alive') setFather(undefined);
  };

  const section = (kind: HeadKind, state: State | undefined, answer?: (state: State) => void) => (
    <FieldFrame label={kind} mandate style={styles.section}>
      {answer && (
        <View role="radiogroup" aria-label={t(kind)} style={styles.states}>
          {STATES.map(one => (
            <BinaryOptionSelector key={one} text={one} isChosen={one === state} onPress={() => answer(one)} />
          ))}
        </View>
      )}
      {state === 'Alive' && (
        <OptionCards
          wasOnline={wasOnline}
          onKnown={() => navigation.navigate('FamilyHeadAadhaarList', { showListing: kind })}
          onNew={() => navigation.navigate('FamilyHeadForm', { familyHead: kind })}
        />
      )}
    </FieldFrame>
  );

  return (
    <SurveyScreen title="Add Family">
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.introduction}>
          <Image source={appImages.ADD_FAMILY} contentFit="contain" style={styles.picture} />
          <VeloraText style={styles.firstStep}>
            As a first step you are required to create profile of family head. Mother, father or guardian can be family head.
          </VeloraText>
        </View>
        {section('Mother', mother, answerForMother)}
        {mother === 'Dead' && section('Father', father, setFather)}
        {mother === 'Dead' && father === 'Dead' && section('Guardian', 'Alive')}
        <Tip />
      </ScrollView>
    </SurveyScreen>
  );
}

const BinaryOptionSelector = ({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) => (
  <EntryPress role="radio" aria-checked={isChosen} onPress={onPress} style={[styles.state, isChosen && styles.chosen]}>
    <Marker isChosen={isChosen} />
    <VeloraText style={LOOK.label}>{text}</VeloraText>
  </EntryPress>
);

function Tip() {
  const [isShown, setShown] = useState(false);
  useTimeout(() => setShown(false), TIP_MS, isShown);

  return (
    <View style={styles.tip}>
      {isShown && (
        <VeloraText style={styles.explanation}>
          A family consists of mother, father and children. In case of mother and father expired, family would consist of guardian and
          children.
        </VeloraText>
      )}
      <TextLink role="button" aria-expanded={isShown} text="What does the term 'family' mean?" onPress={() => setShown(!isShown)} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, gap: 20, padding: 16 },
  introduction: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  picture: { width: 88, height: 88 },
  firstStep: { ...LOOK.text, flex: 1 },
  section: { gap: 10 },
  states: { flexDirection: 'row', gap: 12 },
  state: {
    ...LOOK.card,
    flex: 1,
    minHeight: 47,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: COLOR.WHITE,
  },
  chosen: { borderColor: COLOR.LIGHT_BLUE },
  tip: { flexGrow: 1, justifyContent: 'flex-end' },
  explanation: { ...LOOK.note, padding: 12, borderRadius: 10, color: COLOR.BLACK2, backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
});
