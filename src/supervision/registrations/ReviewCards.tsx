import { StyleSheet, View } from 'react-native';
import { appNavigation } from '../../core/navigation';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Icon } from '../../ui/Icon';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Card, Cards, Divider, GREEN, Grow, Line, NAVY, Onward, TYPE } from '../kit';
import type { Child, Registration } from './requests';
import { childrenOf, detailsOf, detailsOfChild, documentsOf, iconOf, INFANT, whoseProof, type DetailRow } from './rows';

/** All that the worker has entered, for the supervisor to hold against the papers. */
export const ReviewCards = ({ row }: { row: Registration }) => (
  <Cards>
    <Card title="Proof of Identity" beside={<Tag text={whoseProof(row)} />}>
      <Grow>
        <CustomText style={TYPE.label}>{row.name}</CustomText>
        <View style={styles.mobile}>
          <CustomText style={TYPE.text}>{row.mobile_number}</CustomText>
          {row.mobile_verified === 'verified' && <Icon name="check-decagram" size={16} color={GREEN} />}
        </View>
      </Grow>
      {documentsOf(row).map(({ title, number, path }) => (
        <View key={title} style={styles.document}>
          <Grow>
            <VeloraText style={TYPE.note}>{title}</VeloraText>
            <CustomText style={TYPE.label}>{number}</CustomText>
          </Grow>
          {!!path && <Onward text="View" onPress={() => appNavigation.navigate('BeneficiaryDocumentView', { path })} />}
        </View>
      ))}
    </Card>
    <Card>
      <Rows
        rows={[
          ['Address', row.address],
          ['Pincode', row.pincode],
        ]}
      />
    </Card>
    <PersonCard person={row} type={iconOf(row)} rows={detailsOf(row)} />
    {childrenOf(row).map((child, place) => (
      <PersonCard key={place} person={child} type={INFANT} rows={detailsOfChild(child, row)} />
    ))}
  </Cards>
);

const Tag = ({ text }: { text: string }) => <VeloraText style={styles.tag}>{text}</VeloraText>;

const PersonCard = ({ person, type, rows }: { person: Registration | Child; type: string; rows: DetailRow[] }) => (
  <Card>
    <Line>
      <CategoryIcon type={type} size={36} color={NAVY} />
      <Grow>
        <CustomText style={TYPE.title}>{person.name}</CustomText>
        <VeloraText style={TYPE.text}>{person.gender === 'F' ? 'Female' : 'Male'}</VeloraText>
      </Grow>
      <Tag text="Beneficiary" />
    </Line>
    <Divider />
    <Rows rows={rows} />
  </Card>
);

const Rows = ({ rows }: { rows: DetailRow[] }) =>
  rows.map(row =>
    typeof row === 'string' ? (
      <VeloraText key={row} style={TYPE.title}>
        {row}
      </VeloraText>
    ) : (
      <Line key={row[0]}>
        <VeloraText style={[TYPE.text, styles.half]}>{row[0]}</VeloraText>
        <VeloraText style={[TYPE.label, styles.half]}>{`${row[1] ?? ''}`}</VeloraText>
      </Line>
    ),
  );

const styles = StyleSheet.create({
  half: { flex: 1 },
  mobile: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  document: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: COLOR.WILD_SAND,
  },
  tag: { ...TYPE.note, paddingHorizontal: 10, paddingVertical: 3, borderRadius: 10, color: NAVY, backgroundColor: COLOR.VERY_LIGHT_BLUE },
});
