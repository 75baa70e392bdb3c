import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { CardDialog } from '../../../ui/choices/CardDialog';
import { ListDialog } from '../../../ui/choices/ListDialog';
import { PickerBox } from '../../../ui/fields';
import { LOOK } from '../../../ui/look';
import { VeloraText } from '../../../ui/text';
import { TOUCH_SIZE } from '../../../ui/tokens';
import { NAVY, TYPE } from '../../kit';
import type { Action, Improvement, Problem } from './debrief';

interface Props {
  item: Improvement;
  onPair: (problem: Problem, action: Action) => void;
  /** Follows a pair too. */
  onClose: () => void;
}

/** Asks for a problem and its action, in either order. */
export function PairDialog({ item, onPair, onClose }: Props) {
  const { t } = useI18n();
  const [problem, setProblem] = useState<Problem>();
  const [action, setAction] = useState<Action>();
  const store = () => {
    if (problem && action) onPair(problem, action);
    onClose();
  };
  return (
    <CardDialog
      title={t('Identify Issue')}
      accent={NAVY}
      onClose={onClose}
      buttons={[
        { text: t('Cancel'), onPress: onClose },
        { text: t('Submit'), onPress: store, isFilled: true, disabled: !problem?.name || !action?.status },
      ]}
    >
      <Select
        title="Choose Problem"
        shown={problem?.name ?? 'Select Problem'}
        rows={item.problem}
        textOf={row => row.name}
        onChoose={setProblem}
      />
      <Select
        title="Choose Action"
        shown={action?.status ?? 'Select Action'}
        rows={item.action}
        textOf={row => row.status}
        onChoose={setAction}
      />
    </CardDialog>
  );
}

interface SelectProps<Row> {
  title: string;
  shown: string;
  rows: Row[] | undefined;
  textOf: (row: Row) => string;
  onChoose: (row: Row) => void;
}

function Select<Row>({ title, shown, rows, textOf, onChoose }: SelectProps<Row>) {
  const { t } = useI18n();
  const [isOpen, setOpen] = useState(false);
  const choose = (row: Row) => {
    onChoose(row);
    setOpen(false);
  };
  return (
    <>
      <PickerBox role="button" text={t(shown)} onPress={() => setOpen(true)} />
      {isOpen && (
        <ListDialog
          header={<VeloraText style={styles.title}>{title}</VeloraText>}
          rows={rows ?? []}
          renderRow={row => (
            <Pressable role="button" onPress={() => choose(row)} style={styles.row}>
              <VeloraText style={styles.text}>{textOf(row)}</VeloraText>
            </Pressable>
          )}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...TYPE.title, padding: 16, color: NAVY },
  row: { ...LOOK.row, minHeight: TOUCH_SIZE, marginHorizontal: 16, paddingVertical: 10 },
  text: { ...TYPE.text, flex: 1, color: TYPE.label.color },
});
