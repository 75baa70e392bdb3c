import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { typeOfScreen } from '../../../core/constants/beneficiaryLists';
import { useBackButton, useNavigation, type ScreenProps } from '../../../core/navigation';
import { useSubmit } from '../../../ui/hooks';
import { Icon, type IconName } from '../../../ui/Icon';
import { appImages } from '../../../ui/images';
import { Screen } from '../../../ui/Screen';
import { COLOR } from '../../../ui/tokens';
import { registrationDraft, type ParentFlag } from '../../draft';
import { REGISTRATION } from '../../road/roads';
import { StepPage } from '../../road/StepPage';
import { ChoiceCard } from './ChoiceCard';
import { MotherStatus } from './MotherStatus';
import { identityStep } from '../nextStep';
import type { StartParams } from '../routes';

/** A draft that can't be stored stops its step where it is, without a word. */
export const STEP_WITH_DRAFT = { savesNothing: true, reopens: 'atOnce', onFault: () => undefined } as const;

type Props = Partial<StartParams> & { onBack: () => void };

interface Parent {
  aadhaar_flag: ParentFlag;
  heading: string;
  icon: IconName;
  badge?: string;
  reasons: { line?: string; aadhaar_reason: string }[];
}

const shownAsStored = (line: string) => ({ line, aadhaar_reason: line });

const PARENTS: Parent[] = [
  { aadhaar_flag: 'M', heading: "Mother's Proof of Identity", icon: 'face-woman', badge: 'Recommended', reasons: [{ aadhaar_reason: '' }] },
  {
    aadhaar_flag: 'F',
    heading: 'Father’s Proof of Identity',
    icon: 'face-man',
    reasons: [
      { line: 'If mother does not have proof of identity', aadhaar_reason: 'In case mother does not have Aadhaar' },
      shownAsStored('In case mother has passed away'),
    ],
  },
  {
    aadhaar_flag: 'G',
    heading: 'Guardian’s Proof of Identity',
    icon: 'account-child',
    reasons: [shownAsStored('In case child is adopted')],
  },
];

/** On whose Aadhaar a child is registered. */
export function ParentStep({ screenName, onBack }: Props) {
  const navigation = useNavigation();
  const [choice, setChoice] = useState({ aadhaar_flag: 'M' as ParentFlag, aadhaar_reason: '' });
  const { submit } = useSubmit(() => registrationDraft.merge(choice), {
    ...STEP_WITH_DRAFT,
    after: () => navigation.navigate('BeneficiaryVerifyAadhaarMobile', { screenName }),
  });

  return (
    <StepPage
      onBack={onBack}
      picture={<Image source={appImages.AADHAAR_VERIFICATION} contentFit="contain" style={styles.picture} />}
      heading="Select one of the options below"
      button={{ onPress: submit }}
    >
      {PARENTS.map(({ aadhaar_flag, heading, icon, badge, reasons }) => (
        <ChoiceCard
          key={aadhaar_flag}
          picture={<Icon name={icon} size={32} color={COLOR.ROMAN_APPROX} />}
          heading={heading}
          badge={badge}
          choices={reasons.map(({ line, aadhaar_reason }) => ({
            line,
            isChosen: aadhaar_reason === choice.aadhaar_reason,
            onChoose: () => setChoice({ aadhaar_flag, aadhaar_reason }),
          }))}
        />
      ))}
    </StepPage>
  );
}

/** How many children are registered with a lactating mother. */
export function ChildCountStep({ screenName, keyName, onBack }: Props) {
  const navigation = useNavigation();
  const { submit } = useSubmit(
    async (no_of_child: number) => {
      await registrationDraft.merge({ beneficiary_type: typeOfScreen(screenName), no_of_child });
      return no_of_child;
    },
    { ...STEP_WITH_DRAFT, after: no_of_child => navigation.open(identityStep({ screenName, keyName }, { no_of_child })) },
  );
  return <MotherStatus onProceed={submit} onBack={onBack} />;
}

// Both are routes as well.

const asScreen = (Step: typeof ParentStep) =>
  function PreStep({ route: { params } }: ScreenProps<'BeneficiaryChildrenRegister' | 'BeneficiaryMotherStatusSelect'>) {
    useBackButton();
    return (
      <Screen>
        <Step {...params} onBack={() => REGISTRATION.leave()} />
      </Screen>
    );
  };

export const BeneficiaryChildrenRegister = asScreen(ParentStep);
export const BeneficiaryMotherStatusSelect = asScreen(ChildCountStep);

const styles = StyleSheet.create({ picture: { width: 300, height: 220 } });
