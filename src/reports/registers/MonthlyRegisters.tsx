import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useBackButton } from '../../core/navigation';
import { tellFault } from '../../core/tellFault';
import { hideToast, showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Icon, type IconName } from '../../ui/Icon';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { monthText } from '../month';
import { useReportMonth } from '../slice';
import { downloadRegister, getAllRegisters, requestRegister } from './requests';
import type { Register } from './slots';

const READY = '#28864D';

const STATUSES: Partial<Record<string, { text: string; color: string; button: string; icon: IconName; ground: string }>> = {
  no_data: { text: 'Not downloaded', color: COLOR.BLACK, button: 'Request', icon: 'file-send-outline', ground: COLOR.ROMAN_APPROX },
  pending: { text: 'Under process', color: COLOR.BLACK, button: 'Requested', icon: 'timer-sand', ground: COLOR.STEEL_GREY },
  complete: { text: 'Ready to Download', color: READY, button: 'Download', icon: 'download', ground: READY },
};

/** The server prepares a month's registers as PDF files when it is asked to. */
export function MonthlyRegisters() {
  const month = useReportMonth();
  const { data = [], fault, isBusy, reload } = useLoad(() => getAllRegisters(month), { key: month, on: 'mount', onFault: showError });
  useBackButton();

  async function press(register: Register): Promise<unknown> {
    // What the last try said would otherwise lie over this one's success.
    hideToast();
    try {
      return await (register.status === 'complete' ? downloadRegister(register, month) : requestRegister(register, month).then(reload));
    } catch (error) {
      // Also when she has gone elsewhere meanwhile.
      tellFault(error);
      return false;
    }
  }

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Download Monthly Registers" hasBackButton />
      <ScrollView>
        <View style={styles.card}>
          <View style={styles.head}>
            <CustomText style={[LOOK.heading, styles.fill]}>{monthText(month, 'MMMM YYYY')}</CustomText>
            {isBusy && <LoaderData />}
            <IconButton icon="refresh" label="Refresh" disabled={isBusy} color={COLOR.ACTIVE} onPress={reload} />
          </View>
          {!fault && data.map(register => <RegisterRow key={register.name} register={register} onPress={() => press(register)} />)}
        </View>
      </ScrollView>
    </Screen>
  );
}

function RegisterRow({ register: { name, status = '' }, onPress }: { register: Register; onPress: () => Promise<unknown> }) {
  const { submit } = useSubmit(onPress, { savesNothing: true, holdsNothing: true, reopens: 'atOnce' });
  const look = STATUSES[status];
  return (
    <View role="group" aria-label={name} style={styles.row}>
      <View style={styles.fill}>
        <VeloraText style={LOOK.label}>{name}</VeloraText>
        <View style={styles.rule} />
        <VeloraText style={LOOK.note}>Status</VeloraText>
        {look && <VeloraText style={[LOOK.text, { color: look.color }]}>{look.text}</VeloraText>}
      </View>
      {look && (
        <Pressable
          role="button"
          disabled={status === 'pending'}
          onPress={() => submit()}
          style={[styles.button, { backgroundColor: look.ground }]}
        >
          <Icon name={look.icon} size={18} color={COLOR.WHITE} />
          <VeloraText style={styles.buttonText}>{look.button}</VeloraText>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { ...LOOK.card, margin: 12 },
  head: { flexDirection: 'row', alignItems: 'center', padding: 4, paddingStart: 14 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 14, borderTopWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  rule: { width: 32, height: 2, marginVertical: 4, backgroundColor: COLOR.MERCURY_SOLID },
  button: {
    width: 120,
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 8,
  },
  buttonText: { ...LOOK.note, flexShrink: 1, color: COLOR.WHITE },
});
