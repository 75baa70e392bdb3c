import { StyleSheet } from 'react-native';
import { COLOR } from '../tokens';
import { CustomText } from './CustomText';

/** Follows the name of what has to be filled in, within the same text. It never begins a line. */
export const Star = () => <CustomText style={styles.star}>{'\u00a0*'}</CustomText>;

const styles = StyleSheet.create({ star: { color: COLOR.RED } });
