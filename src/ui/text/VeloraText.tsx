import { useI18n } from '../../core/i18n';
import { textIn, type CustomTextProps } from './CustomText';

/**
 * A text in the user's language. Only a single text or number is looked up: where a value follows a label, the caller
 * translates the label and passes the pieces.
 */
export function VeloraText({ children, ...props }: CustomTextProps) {
  const { t, lang } = useI18n();
  const isOneText = typeof children === 'string' || typeof children === 'number';
  return textIn(lang, { numberOfLines: 14, ...props, children: isOneText ? t(String(children)) : children });
}
