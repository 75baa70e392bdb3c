import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomModal } from '../frames';
import { useChange } from '../hooks';
import { Icon } from '../Icon';
import { appImages } from '../images';
import { Spinner } from '../loaders';
import { LOOK } from '../look';
import { CustomText, VeloraText } from '../text';
import { COLOR } from '../tokens';
import { ResultPage, type ResultProps } from './ResultPage';

type Half = [caption: string, value: string];

/** What becomes of somebody. The left value is a name and stays as written; so does the right one with `isNamed`. */
export interface ChangeCard {
  from: Half;
  to: Half;
  isNamed?: boolean;
  removes?: boolean;
}

const SUBMITTED = 'Your request has been submitted successfully';

interface SubmittedProps {
  picture?: ResultProps['picture'];
  title?: string;
  text: string;
  /** Stands above the cards. */
  children?: ReactNode;
  cards: ChangeCard[];
  button: { text: string; onPress: () => void };
}

/** A request has been accepted. Like `Processing` it fills its `Screen` or modal. */
export function Submitted({ picture = 'success', title = SUBMITTED, ...page }: SubmittedProps) {
  return (
    <ResultPage picture={picture} title={title} lines={[page.text]} button={page.button}>
      {page.children}
      {page.cards.map((card, place) => (
        <Card key={place} {...card} />
      ))}
    </ResultPage>
  );
}

export const Processing = () => (
  <ResultPage
    picture={<Image source={appImages.MIG_OUT_SUCCESS} contentFit="contain" style={styles.picture} />}
    title="Processing your request"
  >
    <Spinner />
  </ResultPage>
);

interface PopupProps extends SubmittedProps {
  /** Whose change it is. */
  about: string | undefined;
  send: () => Promise<unknown>;
  onFailed: () => void;
}

/**
 * Sends a change and shows its result over the form, which stays filled beneath in case it is refused. Who doesn't want to
 * wait goes where its button leads.
 */
export function ChangePopup({ about, send, onFailed, ...submitted }: PopupProps) {
  const isDone = useChange(send, { about, success: SUBMITTED, onFailed }) === 'done';
  return (
    <CustomModal transparent animationType="fade" backdrop={COLOR.WHITE} onRequestClose={submitted.button.onPress}>
      {isDone ? <Submitted {...submitted} /> : <Processing />}
    </CustomModal>
  );
}

function Card({ from, to, isNamed, removes }: ChangeCard) {
  const Value = isNamed ? CustomText : VeloraText;
  return (
    <View style={styles.card}>
      <View style={styles.half}>
        <VeloraText style={styles.caption}>{from[0]}</VeloraText>
        <CustomText numberOfLines={isNamed ? undefined : 1} style={styles.value}>
          {from[1]}
        </CustomText>
      </View>
      <Icon name={removes ? 'close-circle' : 'arrow-right-circle'} color={removes ? COLOR.ALERT_RED : COLOR.LIGHT_BLUE} />
      <View style={styles.half}>
        <VeloraText style={styles.caption}>{to[0]}</VeloraText>
        <Value style={styles.value}>{to[1]}</Value>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: 240, height: 200 },
  card: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    padding: 8,
    borderRadius: 12,
    backgroundColor: COLOR.VERY_LIGHT_BLUE,
  },
  half: { flex: 1, padding: 4 },
  caption: { ...LOOK.note, textAlign: 'center' },
  value: { ...LOOK.label, textAlign: 'center' },
});
