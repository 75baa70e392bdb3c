import { useI18n } from '../../core/i18n';
import { CardDialog } from './CardDialog';

interface Props {
  picture?: number;
  title?: string;
  /** Each stands on a line of its own. */
  lines: string[];
  yes?: string;
  no?: string;
  yesFirst?: boolean;
  /** The yes is on its way, and takes no second press. */
  isSending?: boolean;
  onYes: () => void;
  onNo: () => void;
  /** Lets the back button and a press beside the card close it. */
  onClose?: () => void;
}

/** Asks for a yes or a no, and translates its texts. It is open for as long as it is drawn. */
export function Question({ title = 'Confirmation', lines, yes = 'Yes', no = 'No', yesFirst, isSending, onYes, onNo, ...card }: Props) {
  const { t } = useI18n();
  const agree = { text: t(yes), isFilled: true, disabled: isSending, onPress: onYes };
  const decline = { text: t(no), onPress: onNo };
  const message = lines.map(line => t(line)).join('\n');
  return <CardDialog {...card} title={title && t(title)} message={message} buttons={yesFirst ? [agree, decline] : [decline, agree]} />;
}
