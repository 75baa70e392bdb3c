import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { STRINGS } from '../../core/constants/strings';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { CaptureMethod } from '../capture/settings';

/** A picture beside its lines, and perhaps a button. */
export const Tip = ({ picture, size = 40, lines, children }: { picture: number; size?: number; lines: string[]; children?: ReactNode }) => (
  <View style={[styles.card, styles.row]}>
    <Image source={picture} contentFit="contain" style={{ width: size, height: size }} />
    <View style={styles.fill}>
      <Lines lines={lines} />
    </View>
    {children}
  </View>
);

const Lines = ({ lines }: { lines: string[] }) =>
  lines.map(line => (
    <VeloraText key={line} style={LOOK.label}>
      {line}
    </VeloraText>
  ));

export const Tips = ({ method }: { method: CaptureMethod }) => (
  <>
    <View style={styles.card}>
      <View style={styles.centred}>
        <Lines lines={['Keep proper lighting.', 'Avoid shadows.']} />
      </View>
      <Image source={appImages.FACES} contentFit="contain" style={styles.wide} />
    </View>
    <Tip picture={appImages.FACE} size={72} lines={['Keep the background plain.', 'Maintain straight Face.']} />
    {method === 'video' && (
      <>
        <Tip picture={appImages.FIVE_SEC} lines={[STRINGS.faceCapGuide12]} />
        <Tip picture={appImages.BLINK_EYE} lines={['Blink Eye once while recording video']} />
      </>
    )}
  </>
);

const stepsOf = (method: CaptureMethod): [heading: string, text: string, drawings?: number[]][] => [
  [STRINGS.faceCapGuide5, STRINGS.faceCapGuide6, [appImages.FACE_CAMERA_1, appImages.FACE_CAMERA_5]],
  [STRINGS.faceCapGuide7, STRINGS.faceCapGuide8, [appImages.FACE_CAMERA_1, appImages.FACE_CAMERA_3, appImages.FACE_CAMERA_6]],
  [STRINGS.faceCapGuide9, STRINGS.faceCapGuide10],
  [STRINGS.faceCapGuide11, method === 'video' ? STRINGS.faceCapGuide12 : STRINGS.faceCapGuide13],
  [STRINGS.faceCapGuide14, STRINGS.faceCapGuide15],
];

export const Steps = ({ method }: { method: CaptureMethod }) => (
  <>
    <View style={styles.card}>
      <VeloraText style={styles.lead}>{STRINGS.faceCapGuide4}</VeloraText>
      <Image source={appImages.FACE} contentFit="contain" style={styles.wide} />
    </View>
    {stepsOf(method).map(([heading, text, drawings], at) => (
      <View key={heading} style={styles.card}>
        <View style={styles.row}>
          <VeloraText style={[LOOK.heading, styles.fill]}>{heading}</VeloraText>
          <View style={styles.badge}>
            <CustomText style={styles.number}>{at + 1}</CustomText>
          </View>
        </View>
        <VeloraText style={LOOK.text}>{text}</VeloraText>
        {drawings && (
          <View style={styles.drawings}>
            {drawings.map((drawing, place) => (
              <Image key={place} source={drawing} contentFit="contain" style={styles.drawing} />
            ))}
          </View>
        )}
      </View>
    ))}
  </>
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { ...LOOK.card, gap: 10, padding: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  centred: { alignItems: 'center' },
  lead: { ...LOOK.label, textAlign: 'center' },
  wide: { height: 112 },
  badge: { ...LOOK.disc(28), backgroundColor: COLOR.ROMAN_APPROX },
  number: { ...LOOK.label, color: COLOR.WHITE },
  drawings: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  drawing: { width: 78, height: 96 },
});
