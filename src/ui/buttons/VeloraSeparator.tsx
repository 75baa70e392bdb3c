import { View } from 'react-native';

/** The thin strip between the switches of a form. */
export const VeloraSeparator = ({ separator_color = '#efeff4' }: { separator_color?: string }) => (
  <View style={{ height: 8, backgroundColor: separator_color }} />
);
