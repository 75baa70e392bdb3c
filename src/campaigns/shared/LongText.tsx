import { StyleSheet } from 'react-native';
import { VeloraInput } from '../../ui/fields';
import type { VeloraInputProps } from '../../ui/fields/VeloraInput';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';

/** A box of several lines that counts its characters. */
export const LongText = (props: VeloraInputProps & { value: string; maxLength: number }) => (
  <VeloraInput {...props} multiline numberOfLines={3} viewHight={false}>
    <CustomText style={styles.count}>{`${props.value.length}/${props.maxLength}`}</CustomText>
  </VeloraInput>
);

// The form leaves a gap between its fields, which the count takes back.
const styles = StyleSheet.create({ count: { ...LOOK.note, alignSelf: 'flex-end', marginTop: -12 } });
