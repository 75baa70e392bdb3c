import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { COLOR } from '../tokens';
import { FormScroll } from './FormScroll';
import type { FormLook } from './setup';

interface Props {
  look?: FormLook;
  children: ReactNode;
}

/** The scrolling page of a form, for inside a `Screen`. */
export const FormPage = ({ look = 'classic', children }: Props) => (
  <FormScroll style={styles[look]} contentContainerStyle={styles.content}>
    {children}
  </FormScroll>
);

const styles = StyleSheet.create({
  classic: { backgroundColor: COLOR.WHITE },
  guided: { backgroundColor: COLOR.NEW_BLUE_LIGHT },
  content: { paddingHorizontal: 30, paddingTop: 20, paddingBottom: 30 },
});
