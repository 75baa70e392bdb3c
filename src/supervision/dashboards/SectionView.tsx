import { Fragment } from 'react';
import { StyleSheet, View, type TextStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { dataOf, postSealed } from '../../core/request';
import { showError } from '../../core/toast';
import { BAR_COLORS, ProgressBar, shareOfBar, SliceRing } from '../../ui/charts';
import { FieldNote } from '../../ui/fields/Note';
import { useLoad } from '../../ui/hooks';
import { UNKNOWN } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { areaIds } from '../charge';
import { Grow, LabelledFigure, Line, TYPE, type Figure } from '../kit';
import type { FigureRow, Row, Section } from './tables';

type Figures = Partial<Record<string, Figure>>;

/** Asks for its figures whenever its tab comes to the front, and keeps the old ones until they are there. */
export function SectionView({ section: { url, rows }, hidden }: { section: Section; hidden?: boolean }) {
  const { data, fault } = useLoad(async () => dataOf(await postSealed<Figures | null>(url, areaIds())) ?? {}, { onFault: showError });
  const figures: Figures = data ?? {};

  function draw(row: Row) {
    switch (row.type) {
      case 'heading':
        return (
          <Line>
            {row.title !== '' && <Label text={row.title} style={TYPE.title} />}
            <CustomText style={TYPE.note}>{figures.date}</CustomText>
          </Line>
        );
      case 'total':
        return (
          <Line>
            <Label text={row.label} note={row.note} style={{ ...TYPE.label, ...(row.small && SMALL) }} />
            <CustomText style={TYPE.title}>{figures[row.count]}</CustomText>
          </Line>
        );
      case 'figure':
        return <FigureLine row={row} figures={figures} />;
      case 'line':
        return <VeloraText style={TYPE.label}>{row.text}</VeloraText>;
      case 'band':
        return <View style={styles.band} />;
      case 'ring': {
        const slices = row.slices.map(({ label, percentage, colour }) => ({
          label,
          value: shareOfBar(figures[percentage]),
          color: BAR_COLORS[colour].bar,
        }));
        return (
          <View style={styles.ring}>
            <SliceRing slices={data && slices} noData={fault ? UNKNOWN : 'No Data....'} legend="none" />
            <LabelledFigure label={row.label} value={figures[row.count]} />
          </View>
        );
      }
    }
  }

  return hidden ? null : rows.map((row, index) => <Fragment key={index}>{draw(row)}</Fragment>);
}

const Label = ({ text, note, style }: { text: string; note?: string[]; style: TextStyle }) => (
  <View style={styles.label}>
    <VeloraText style={[style, styles.shrinks]}>{text}</VeloraText>
    {note && <FieldNote width={280} height={66} lines={note} />}
  </View>
);

function FigureLine({ row, figures }: { row: FigureRow; figures: Figures }) {
  const { t } = useI18n();
  const colors = BAR_COLORS[row.colour];
  return (
    <Line>
      {row.dot && <View style={[LOOK.disc(8), { backgroundColor: colors.bar }]} />}
      <Grow>
        <Line>
          <Label text={row.label} note={row.note} style={{ ...TYPE.text, ...(row.small && SMALL) }} />
        </Line>
        {!row.dot && <ProgressBar progress={shareOfBar(figures[row.percentage])} colors={colors} label={t(row.label)} />}
      </Grow>
      <View style={styles.numbers}>
        {!row.countOnly && <CustomText style={TYPE.title}>{`${figures[row.percentage] ?? ''}%`}</CustomText>}
        <CustomText style={TYPE.note}>{figures[row.count]}</CustomText>
      </View>
    </Line>
  );
}

const SMALL = { fontSize: 12 };

const styles = StyleSheet.create({
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  numbers: { width: '20%', alignItems: 'flex-end' },
  band: { height: 15, marginHorizontal: -16, backgroundColor: '#EFEFEF' },
  ring: { flexDirection: 'row', alignItems: 'center', gap: 32 },
});
