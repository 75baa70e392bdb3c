import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../core/config';
import { onBackButton } from '../../platform/backButton';
import { WebPage } from '../../platform/webView';
import { LoaderData } from '../loaders';
import { ekycOutcome, type EkycOutcome } from './ekycOutcome';

interface Props {
  /** Where this person's eKYC starts. */
  url: string;
  /** Where the eKYC service leads at the end. */
  returnPage: string;
  /** Takes the page away. The phone's back button counts as a cancel. */
  onEnd: (outcome: EkycOutcome) => void;
}

/** A person's eKYC at the national sign-on. Whoever was signed in there before is signed out first. */
export function EkycPage({ url, returnPage, onEnd }: Props) {
  const [page, setPage] = useState<string>(appConfig.SIGN_OFF_PAGE);
  const [isLoading, setLoading] = useState(true);

  const follow = (address: string) => {
    if (address === appConfig.SIGN_ON_PAGE) setPage(url);
    const outcome = ekycOutcome(address, returnPage);
    if (outcome) onEnd(outcome);
  };

  const goBack = useEffectEvent(() => onEnd({ end: 'cancelled' }));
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
      <WebPage url={page} onAddress={follow} onLoading={setLoading} />
      {isLoading && (
        <View style={styles.loader}>
          <LoaderData />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
