import { Image } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation } from '../../core/navigation';
import { StepPage } from '../../registration';
import { VeloraInput } from '../../ui/fields';
import { useTimeout } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

const BANNER_MS = 7000;

/** Whether the banner shows. Showing it again meanwhile doesn't prolong it. */
export function useBanner() {
  const [isShown, setShown] = useState(false);
  useTimeout(() => setShown(false), BANNER_MS, isShown);
  return [isShown, setShown] as const;
}

interface PageProps {
  picture?: number;
  title: string;
  lead?: string;
  children?: ReactNode;
  isBusy?: boolean;
  /** Says in pink, above the button, that the entry was wrong. */
  banner?: string | false;
  button: { text: string; onPress?: () => void; disabled?: boolean };
  onBack?: () => void;
}

/** A screen that asks for one thing. */
export function TransferPage({ picture, title, lead, children, isBusy, banner, button, onBack }: PageProps) {
  const navigation = useNavigation();
  return (
    <Screen>
      <StepPage
        onBack={onBack ?? navigation.goBack}
        picture={picture && <Image source={picture} contentFit="contain" style={styles.picture} />}
        heading={title}
        lead={lead}
        button={button}
        aboveButton={
          banner && (
            <VeloraText role="alert" style={styles.banner}>
              {banner}
            </VeloraText>
          )
        }
      >
        {children}
        {isBusy && <LoaderData />}
      </StepPage>
    </Screen>
  );
}

interface NumberProps extends PageProps {
  digits: number;
  placeholder: string;
  value: string;
  onChange: (value: string) => void;
}

/** Its button waits for that many digits. */
export function NumberPage({ digits, placeholder, value, onChange, button, children, ...page }: NumberProps) {
  const isComplete = value.length === digits && /^\d+$/.test(value);
  return (
    <TransferPage {...page} button={{ ...button, disabled: !isComplete }}>
      <VeloraInput
        placeholder={placeholder}
        keyboardType="numeric"
        maxLength={digits}
        autoComplete="off"
        value={value}
        onChangeText={onChange}
      />
      {children}
    </TransferPage>
  );
}

const styles = StyleSheet.create({
  picture: { width: 200, height: 160 },
  banner: {
    ...LOOK.label,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: 5,
    textAlign: 'center',
    color: COLOR.UNVERIFIED,
    backgroundColor: COLOR.QUATERNARY,
  },
});
