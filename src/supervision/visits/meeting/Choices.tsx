import { StyleSheet, View } from 'react-native';
import { RadioGroup, type RadioLook } from '../../../ui/choices/RadioGroup';
import { EntryPress } from '../../../ui/fields';
import { Icon, type IconName } from '../../../ui/Icon';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR, FONT_FAMILY, TOUCH_SIZE } from '../../../ui/tokens';
import { GREY, ORANGE, TYPE } from '../../kit';
import type { Chosen, QuestionOption } from './types';

const RADIO: RadioLook = { colour: ORANGE, paleColour: GREY, optionStyle: TYPE.text, hasRules: true, aboveSubTitle: 10 };

const FAIR = { name: 'emoticon-neutral-outline', color: '#D9A400' } as const;
const FACES: Partial<Record<string, { name: IconName; color: string }>> = {
  Excellent: { name: 'emoticon-excited-outline', color: '#1B8A2F' },
  Good: { name: 'emoticon-happy-outline', color: '#5FAF2D' },
  Fair: FAIR,
  Poor: { name: 'emoticon-sad-outline', color: '#E8702A' },
  'Very Poor': { name: 'emoticon-cry-outline', color: '#D8261C' },
};

interface Props {
  look: 'radio' | 'rating' | 'chips';
  /** As it is to be shown. */
  question: string;
  options: QuestionOption[] | undefined;
  chosen: Chosen[];
  onPress: (option: QuestionOption) => void;
}

/** A question with its options. It keeps nothing: the marks are drawn from the answers. */
export function Choices({ look, question, options: given, chosen, onPress }: Props) {
  const options = given ?? [];
  const isChosen = (option: QuestionOption) => chosen.some(({ id }) => id === option.id);
  const isRating = look === 'rating';

  return (
    <View role="group" aria-label={question} style={styles.group}>
      <CustomText style={TYPE.label}>{question}</CustomText>
      {look === 'radio' ? (
        <RadioGroup
          look={RADIO}
          options={options.map(({ name, sub_title }, place) => ({ value: place, option: name, sub_title }))}
          value={options.findIndex(isChosen)}
          setSelected={place => onPress(options[Number(place)])}
        />
      ) : (
        <View style={styles.options}>
          {options.map(option => (
            <EntryPress
              key={option.id}
              role={isRating ? 'radio' : 'checkbox'}
              aria-checked={isChosen(option)}
              onPress={() => onPress(option)}
              style={[styles.option, isRating ? styles.card : styles.chip, isChosen(option) && styles.chosen]}
            >
              {isRating && <Icon {...(FACES[option.name] ?? FAIR)} size={28} />}
              <VeloraText style={[isRating ? styles.rating : styles.name, isChosen(option) && styles.chosenName]}>{option.name}</VeloraText>
              {isRating && isChosen(option) && <Icon name="check-circle" size={16} color={ORANGE} style={styles.mark} />}
            </EntryPress>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 8 },
  options: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 6, rowGap: 10 },
  option: { minHeight: TOUCH_SIZE, alignItems: 'center', borderWidth: 1, borderColor: GREY },
  card: { flexGrow: 1, flexBasis: 54, maxWidth: 80, gap: 2, paddingTop: 6, paddingBottom: 10, borderRadius: 10 },
  chip: { maxWidth: '100%', justifyContent: 'center', paddingHorizontal: 14, borderRadius: TOUCH_SIZE / 2 },
  chosen: { borderColor: ORANGE, backgroundColor: '#FFF3E9' },
  name: { ...TYPE.text, fontFamily: FONT_FAMILY.MONTSERRATREGULAR, color: COLOR.BLACK2 },
  rating: { ...TYPE.note, fontSize: 10, textAlign: 'center' },
  chosenName: { fontFamily: FONT_FAMILY.MONTSERRATMEDIUM, color: COLOR.BLACK2 },
  mark: { position: 'absolute', bottom: -8, borderRadius: 8, backgroundColor: COLOR.WHITE },
});
