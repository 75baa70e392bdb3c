import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { useIsOnline, useTimeout } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { GivenCard } from '../GivenCard';
import { shownName } from '../row';

const SHOWN_MS = 4000;
const OFFLINE = "Offline data saving in progress. Entry will reflect in THR/HCM once you're back online.";

/** Says that the back end has the meals or the ration, and returns to the list by itself. */
export function ThrBeneficiarySuccess({ navigation, route: { params } }: ScreenProps<'ThrBeneficiarySuccess'>) {
  const { beneficiaryData: ration, isHcmGiven } = params;
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const today = useToday();
  useBackButton();

  // The screen is still there while it slides away, and must not go back a second time.
  const goBack = () => navigation.isFocused() && navigation.goBack();
  useTimeout(goBack, SHOWN_MS);

  if (!isHcmGiven && !ration) return <NothingToShow title="THR/HCM" />;
  const reflects = isHcmGiven ? 'Entry will reflect in HCM shortly' : 'Entry will reflect in THR shortly';
  return (
    <Screen clearFoot={false}>
      <ResultPage
        picture="success"
        title={isHcmGiven ? 'HCM given successfully' : 'THR distributed successfully'}
        lines={[isOnline ? reflects : OFFLINE]}
        button={{ text: 'GO BACK', onPress: goBack }}
      >
        {!isHcmGiven && ration && (
          <GivenCard
            start={[today.format(DATE_FORMATS.DD_MM_YYYY), shownName(ration)]}
            between={
              <View style={styles.disc}>
                <Image source={appImages.ARROW_RIGHT} style={styles.arrow} />
              </View>
            }
            end={[t('THR Given'), `${ration.last_thr} ${t('Days')}`]}
          />
        )}
      </ResultPage>
    </Screen>
  );
}

const styles = StyleSheet.create({
  disc: { ...LOOK.disc(32), backgroundColor: COLOR.PALE_GREEN },
  arrow: { width: 16, height: 16 },
});
