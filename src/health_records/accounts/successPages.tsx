import { useEffect, useEffectEvent, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { getScreenNameFromBeneficiaryType } from '../../core/constants/beneficiaryLists';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { Header } from '../../ui/headers';
import { useSubmit } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { CustomText, LEFT_TO_RIGHT_MARK } from '../../ui/text';
import { FONT_FAMILY } from '../../ui/tokens';
import { LINKED, saveLink, tellRefusedLink } from './link';

export const CARE_LINKED = 'Care profile is successfully linked with ABHA';

interface Props {
  /** What was linked; without it the page claims nothing. */
  text?: string;
  onDone: () => void;
  isBusy?: boolean;
  children?: ReactNode;
}

const Linked = ({ text, onDone, isBusy, children }: Props) => (
  <Screen>
    <Header />
    <ResultPage
      picture={text ? 'success' : null}
      title={text ?? 'No data available'}
      button={{ text: 'DONE', onPress: onDone, disabled: isBusy }}
    >
      {children}
    </ResultPage>
  </Screen>
);

export function HealthIdSuccessMessage({ navigation, route: { params } }: ScreenProps<'HealthIdSuccessMessage'>) {
  const { t } = useI18n();
  const { item, healthId, abhaAddress = '', createCase } = params;

  const leave = () => {
    if (item?.beneficiary_type) navigation.goToList(getScreenNameFromBeneficiaryType(item.beneficiary_type));
    else navigation.goToTab('Home');
  };
  const { submit, isSending } = useSubmit(
    async () => {
      if (item && healthId) await saveLink(item, { number: healthId, address: abhaAddress }, 'page');
    },
    { about: item?.name, success: LINKED, after: leave, reopens: 'atOnce' },
  );

  const left = useEffectEvent(() => item && tellRefusedLink(item));
  useEffect(() => () => void left(), []);

  return (
    <Linked text={item && healthId ? LINKED : undefined} onDone={submit} isBusy={isSending}>
      {createCase && (
        <CustomText style={styles.note}>
          {/* Without the mark, the number's groups would stand in reverse order inside an Urdu sentence. */}
          {`${t('Note down your ABHA')} ${LEFT_TO_RIGHT_MARK}`}
          <CustomText style={styles.number}>{healthId}</CustomText>
          {`  ${t('for future reference.')}`}
        </CustomText>
      )}
    </Linked>
  );
}

export const CareProfileSuccess = ({ navigation }: ScreenProps<'CareProfileSuccess'>) => (
  <Linked text={CARE_LINKED} onDone={() => navigation.goToTab('Home')} />
);

const styles = StyleSheet.create({
  note: { ...LOOK.text, textAlign: 'center' },
  number: { fontFamily: FONT_FAMILY.POPPINSBOLD },
});
