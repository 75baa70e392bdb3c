/*
 * Draws register entries as a card of labelled lines, and builds on it the card of one antenatal
 * visit. Labels and values arrive ready from rows, so nothing is formatted here but the capitals
 * of the labels.
 */
import { StyleSheet } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { FactLine } from '../../ui/facts';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { Card, Heading, Page } from '../parts';
import { visitRows, type FilledRows, type RchProfileRecord } from './rows';

/**
 * The label is also the React key, so no two rows of one card may share it. With keepsCase the
 * style becomes false, which React Native ignores.
 */
export const RegistryCard = ({ heading, rows }: { heading: string; rows: FilledRows }) => (
  <Card>
    <Heading>{heading}</Heading>
    {rows.map(({ label, value, keepsCase }) => (
      <FactLine isLarge key={label} label={label} value={value} labelStyle={!keepsCase && styles.capitals} />
    ))}
  </Card>
);

/** One of her four antenatal care visits. */
export const AntenatalCard = ({ visit, record }: { visit: number; record?: RchProfileRecord }) => (
  <RegistryCard heading={`ANC ${visit} Details`} rows={visitRows(visit, record)} />
);

/** Only a push message opens it, and brings no record. */
export function AncOne() {
  useBackButton();
  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Page>
        <AntenatalCard visit={1} />
      </Page>
    </Screen>
  );
}

const styles = StyleSheet.create({ capitals: { textTransform: 'capitalize' } });
