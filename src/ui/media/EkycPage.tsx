import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import { useFormProgress } from '../../core/navigation';
import { onBackButton } from '../../platform/backButton';
import { WebPage } from '../../platform/webView';
import { IconButton } from '../buttons';
import { LoaderData } from '../loaders';
import { COLOR } from '../tokens';
import { ekycOutcome, type EkycOutcome, type EkycRule } from './ekycOutcome';

interface Props {
  /** Where this person's eKYC starts. */
  url: string;
  rule: EkycRule;
  /** Is called once, and takes the page away. The phone's back button counts as a cancel; a modal must hand it on. */
  onEnd: (outcome: EkycOutcome) => void;
  /** With it, a back arrow shows while a page loads. */
  onLeave?: () => void;
}

/** A person's eKYC on the national service's pages. An address that ends it isn't loaded. */
export function EkycPage({ url, rule, onEnd, onLeave }: Props) {
  const [isSigningOut, setSigningOut] = useState(rule.signsOutFirst);
  const [isLoading, setLoading] = useState(true);
  const hasEnded = useRef(false);
  // Begun anew, the service sends another OTP.
  useFormProgress(() => 'filled', { speaksForItself: true });

  const end = (outcome: EkycOutcome) => {
    if (!hasEnded.current) onEnd(outcome);
    hasEnded.current = true;
  };
  const mayOpen = (address: string) => {
    const outcome = ekycOutcome(address, rule);
    if (outcome) end(outcome);
    return !outcome;
  };
  // The phone doesn't ask before every page: not where a form has led to it, for one.
  const follow = (address: string) => {
    if (mayOpen(address) && address === appConfig.SIGN_ON_PAGE) setSigningOut(false);
  };

  const goBack = useEffectEvent(() => end({ end: 'cancelled' }));
  useEffect(
    () =>
      onBackButton(() => {
        goBack();
        return true;
      }),
    [],
  );

  return (
    <View style={styles.page}>
      <WebPage
        url={isSigningOut ? appConfig.SIGN_OFF_PAGE : url}
        mayOpen={mayOpen}
        onAddress={follow}
        onLoading={setLoading}
        asksWhoYouAre
      />
      {isLoading && (
        <View style={styles.loader}>
          <LoaderData />
        </View>
      )}
      {isLoading && onLeave && <IconButton icon="arrow-left" label="Back" onPress={onLeave} style={styles.back} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  back: { position: 'absolute', top: 8, start: 8, backgroundColor: COLOR.WHITE },
});
