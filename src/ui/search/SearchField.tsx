/*
 * A controlled search input: the text lives with the caller, and both typing and the cross report
 * through `onChange`. With `onSearch` the magnifier is a button at the end; without it, a plain
 * icon at the start.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useI18n } from '../../core/i18n';
import { ENTERS_NOTHING } from '../../core/navigation';
import { IconButton } from '../buttons/IconButton';
import { Icon } from '../Icon';
import { LOOK } from '../look';
import { CustomTextInput } from '../text';
import { COLOR, TOUCH_SIZE } from '../tokens';

interface Props {
  text: string;
  /**
   * Gets the text as typed, up to 35 characters, or '' from the cross. What the caller then passes
   * as `text` is what the field shows, so it may refuse characters.
   */
  onChange: (text: string) => void;
  /** Makes the magnifier a button. */
  onSearch?: () => void;
  /**
   * Translated, it is also the field's accessible name, which remains when typing hides the
   * placeholder.
   */
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
}

/** The field above a list, with a cross that empties it. */
export function SearchField({ text, onChange, onSearch, placeholder = 'Search', style }: Props) {
  const { t } = useI18n();
  return (
    <View style={[styles.box, style]} {...ENTERS_NOTHING}>
      {!onSearch && <Icon name="magnify" size={20} color={COLOR.PRIMARY} />}
      <CustomTextInput
        role="searchbox"
        entersNothing
        aria-label={t(placeholder)}
        placeholder={t(placeholder)}
        placeholderTextColor={COLOR.MEDIUN_GRAY}
        value={text}
        onChangeText={onChange}
        maxLength={35}
        autoCapitalize="none"
        autoCorrect={false}
        keyboardType="name-phone-pad"
        returnKeyType="search"
        style={styles.input}
      />
      {text !== '' && <IconButton icon="close-circle" label="Clear" color={COLOR.REGENT_GRAY} onPress={() => onChange('')} />}
      {onSearch && <IconButton icon="magnify" label="Search" color={COLOR.PRIMARY} onPress={onSearch} />}
    </View>
  );
}

/**
 * The box has no height of its own and takes it from its contents. `minWidth: 0` lets the input
 * shrink, so that the buttons keep their room in a narrow box.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingStart: 12,
    borderWidth: 1,
    borderColor: COLOR.ALTO_APPROX,
    borderRadius: 10,
    backgroundColor: COLOR.WHITE,
  },
  input: { ...LOOK.text, flex: 1, minWidth: 0, height: TOUCH_SIZE, padding: 0, outlineWidth: 0, outlineStyle: 'solid' },
});
