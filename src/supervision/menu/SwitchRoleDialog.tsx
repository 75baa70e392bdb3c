import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { heldCharges, isAdditional, placeOf, roleNameOf, type Charge } from '../../accounts';
import { useI18n } from '../../core/i18n';
import { useSession } from '../../core/sessionIds';
import { Overlay } from '../../ui/fields';
import { Icon } from '../../ui/Icon';
import { LoadFailed } from '../../ui/LoadFailed';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useCharge, useMissingCharges, useRole } from '../charge';
import { Divider, Grow, Line, TYPE } from '../kit';

const PRIMARY = { text: 'Primary Charge', backgroundColor: '#FFE8DF', color: '#DD4946' };
const ADDITIONAL = { text: 'Additional Charge', backgroundColor: '#EBF1FF', color: '#527CDC' };

/** The charge in use, and the others. One that belongs to no role of the session can't be picked. */
export function SwitchRoleDialog({ onPick, onClose }: { onPick: (role: string) => void; onClose: () => void }) {
  const role = useRole();
  const current = useCharge();
  const charges = heldCharges.useValue();
  // Until they have come once, nobody knows whether there are others.
  const { isLoading, data, ...failure } = useMissingCharges({ quiet: true });
  const others = charges.filter(({ text = '' }) => text !== role && !text.includes('default-roles-velora-tracker'));

  return (
    <Overlay onClose={onClose}>
      <ScrollView style={styles.dialog} contentContainerStyle={styles.content}>
        <VeloraText style={TYPE.text}>{"You're logged in as"}</VeloraText>
        <ChargeLine charge={{ ...current, text: role }} />
        <Divider />
        <VeloraText role="heading" style={TYPE.title}>
          Switch User role
        </VeloraText>
        {charges.length === 0 && (isLoading ? <LoaderData /> : <LoadFailed {...failure} />)}
        {charges.length === 1 || data?.length === 0 ? (
          <View style={styles.none}>
            <VeloraText style={TYPE.label}>No additional charge assigned</VeloraText>
            <VeloraText style={TYPE.note}>Additional charges, if assigned, will appear here</VeloraText>
          </View>
        ) : (
          others.map((charge, index) => (
            <Pressable key={index} role="button" disabled={!charge.text} onPress={() => onPick(charge.text!)} style={styles.other}>
              <ChargeLine charge={charge} />
            </Pressable>
          ))
        )}
      </ScrollView>
    </Overlay>
  );
}

function ChargeLine({ charge }: { charge: Charge }) {
  const { t } = useI18n();
  const officer = useSession();
  const { text, backgroundColor, color } = isAdditional(charge) ? ADDITIONAL : PRIMARY;
  const place = placeOf(charge);
  return (
    <Line>
      <View style={[LOOK.disc(44), { backgroundColor }]}>
        <Icon name={charge.text && !isAdditional(charge) ? 'account' : 'account-plus'} size={26} color={color} />
      </View>
      <Grow>
        <VeloraText style={TYPE.label}>{roleNameOf(charge, officer)}</VeloraText>
        {place && <CustomText style={TYPE.text}>{`${t(place[0].replace(':', ' :'))} ${place[1]}`}</CustomText>}
        <VeloraText style={[styles.badge, { backgroundColor, color }]}>{text}</VeloraText>
      </Grow>
    </Line>
  );
}

const styles = StyleSheet.create({
  dialog: { flexGrow: 0, width: '100%', maxWidth: 480, borderRadius: 12, backgroundColor: COLOR.WHITE },
  content: { gap: 12, padding: 18 },
  none: { gap: 4, paddingVertical: 8 },
  other: { padding: 12, borderWidth: 1, borderColor: COLOR.MERCURY_SOLID, borderRadius: 10 },
  badge: { ...TYPE.label, alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 3, borderRadius: 6, fontSize: 11 },
});
