import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { COLOR } from '../tokens';
import type { FormLook } from './setup';

interface Props {
  look?: FormLook;
  children: ReactNode;
  ref?: Ref<ScrollView>;
}

/** The scrolling page of a form, for inside a `Screen`. A tap on a field or a button counts with the keyboard open. */
export const FormPage = ({ look = 'classic', children, ref }: Props) => (
  <ScrollView ref={ref} keyboardShouldPersistTaps="handled" style={styles[look]} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  classic: { backgroundColor: COLOR.WHITE },
  guided: { backgroundColor: COLOR.NEW_BLUE_LIGHT },
  content: { paddingHorizontal: 30, paddingTop: 20, paddingBottom: 30 },
});
