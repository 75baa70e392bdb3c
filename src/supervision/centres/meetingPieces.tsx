import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { Card, DateBox, Line, NameAndMobile, ORANGE, TYPE, type Figure } from '../kit';

interface MeetingCardProps {
  day: string | number;
  month: string;
  name: string;
  mobile: Figure;
  /** The control at its end. */
  children?: ReactNode;
}

export const MeetingCard = ({ day, month, name, mobile, children }: MeetingCardProps) => (
  <Card>
    <Line>
      <DateBox day={day} below={month} />
      <NameAndMobile name={name} mobile={mobile} />
      {children}
    </Line>
  </Card>
);

export const SectionTitle = ({ children }: { children: string }) => (
  <VeloraText role="heading" style={TYPE.title}>
    {children}
  </VeloraText>
);

interface LastVisitProps {
  showsRecordings: boolean;
  /** Either label leads to the other list. */
  onToggle?: () => void;
  children: ReactNode;
}

export function LastVisit({ showsRecordings, onToggle, children }: LastVisitProps) {
  const label = (text: string, isChosen: boolean) => (
    <Pressable role="tab" aria-selected={isChosen} onPress={onToggle} style={[styles.label, isChosen && styles.chosen]}>
      <VeloraText style={isChosen ? TYPE.label : TYPE.text}>{text}</VeloraText>
    </Pressable>
  );
  return (
    <Card title="Last Visit">
      <View role="tablist" style={styles.labels}>
        {label('Issues & Actions', !showsRecordings)}
        {label('My Recordings', showsRecordings)}
      </View>
      {children}
    </Card>
  );
}

export const Bullets = ({ lines }: { lines: string[] }) =>
  lines.map((line, index) => (
    <View key={index} style={styles.bulleted}>
      <CustomText style={TYPE.text}>•</CustomText>
      <CustomText style={styles.point}>{line}</CustomText>
    </View>
  ));

const styles = StyleSheet.create({
  labels: { flexDirection: 'row', marginTop: -8 },
  label: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2.5,
    borderBottomColor: COLOR.MERCURY_SOLID,
  },
  bulleted: { flexDirection: 'row', gap: 6 },
  point: { ...TYPE.text, flex: 1 },
  chosen: { borderBottomColor: ORANGE },
});
