import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { OnwardLink, Card, Notice, Page } from '../parts';
import { CHOICE_SCREENS, choicesOf, mobileCheckOf, type ChoiceRoute } from './choices';
import { useLiveRecord } from './useLiveRecord';

/** Leads from a beneficiary to one of the four ways to her health account. */
export function ChoiceScreen({ navigation, route }: ScreenProps<ChoiceRoute>) {
  const { t } = useI18n();
  const record = useLiveRecord(route.params.item);
  const isOnline = useIsOnline();
  const { title, line } = CHOICE_SCREENS[route.name];
  useBackButton();
  if (!record) return <NothingToShow title={title} />;

  const verifyMobile = () =>
    navigation.navigate('PhoneVerified', { ...mobileCheckOf(record), aadhaarError: t('Please check Mobile number and submit to verify.') });
  const name = (
    <CustomText role="heading" numberOfLines={2} style={styles.name}>
      {record.name}
    </CustomText>
  );

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header hasBackButton title={title} customTitle={route.name === 'CreateRetrieveAbha' ? name : undefined} />
      <Page>
        <VeloraText style={LOOK.text}>{line}</VeloraText>
        {choicesOf(route.name, record, isOnline).map(({ heading, line, leadsTo, lacksMobile }) => (
          <Card key={heading}>
            <Pressable role="button" disabled={!leadsTo} onPress={() => leadsTo && navigation.open(leadsTo)} style={styles.choice}>
              <View style={styles.texts}>
                <VeloraText style={[LOOK.heading, !leadsTo && styles.inert]}>{heading}</VeloraText>
                <VeloraText style={LOOK.note}>{line}</VeloraText>
              </View>
              <Icon name="chevron-right" color={leadsTo ? COLOR.PRIMARY : COLOR.SILVER_APPROX} />
            </Pressable>
            {lacksMobile && (
              <Notice text="Please verify mobile number before proceeding">
                <OnwardLink text="Verify now" onPress={verifyMobile} />
              </Notice>
            )}
          </Card>
        ))}
      </Page>
    </Screen>
  );
}

const styles = StyleSheet.create({
  name: { ...LOOK.heading, color: COLOR.WHITE, textAlign: 'center' },
  // The card's own padding takes the press too.
  choice: { flexDirection: 'row', alignItems: 'center', gap: 8, margin: -16, padding: 16 },
  texts: { flex: 1, gap: 4 },
  inert: { color: COLOR.STEEL_GREY },
});
