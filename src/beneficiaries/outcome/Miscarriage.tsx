import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shownDay } from '../../core/dates';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { Question } from '../../ui/choices';
import { FormFields, FormPage, isEmpty, SubmitButton, useForm, type FormValues } from '../../ui/forms';
import { AppBar } from '../../ui/frames';
import { useOpenedAt } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { NoDataFound } from '../../ui/NothingToShow';
import { ChangePopup } from '../../ui/results/ChangeResult';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { mayHaveDelivered } from '../pregnancy';
import type { OutcomeParams } from '../routes';
import { MotherCard, OtherOutcome } from './parts';
import { outcomeRules, pregnancyOutcomeForm, saveOutcome } from './pregnancyOutcome';

const TITLE = 'Miscarriage/Abortion/Still Birth';

/** Records that a pregnancy ended without a live birth, which takes the woman off the list. */
export function Miscarriage({ route: { params } }: ScreenProps<'Miscarriage'>) {
  const { beneficiary } = params;
  return beneficiary ? <Outcome key={beneficiary.id} params={{ ...params, beneficiary }} /> : <NoDataFound title={TITLE} />;
}

/** The result is an overlay of the form; by itself, as a push message opens it, it is about nobody. */
export const BeneficiaryMigrationSuccess = () => <NoDataFound title={TITLE} />;

function Outcome({ params }: { params: OutcomeParams }) {
  const { beneficiary: mother, screenName = 'PregnantWomen', fromMigrationHome } = params;
  const navigation = useNavigation();
  const today = useToday();
  const [entered, setEntered] = useState<{ values: FormValues; isConfirmed: boolean }>();
  const openedAt = useOpenedAt();
  const close = () => setEntered(undefined);
  useBackButton();

  const form = useForm({
    fields: pregnancyOutcomeForm,
    rules: outcomeRules(mother, today),
    onSubmit: values => setEntered({ values, isConfirmed: false }),
    savesNothing: true,
    reopens: 'atOnce',
    isAtRest: entered?.isConfirmed,
  });

  const leave = () => {
    close();
    if (fromMigrationHome) navigation.navigate('UpcomingBeneficiaryChanges');
    else navigation.goToList(screenName);
  };

  return (
    <Screen>
      <AppBar title={TITLE} />
      <FormPage>
        <View style={styles.head}>
          {mayHaveDelivered(mother, today) && (
            <OtherOutcome
              text="If the delivery is successful and baby is alive, please choose 'Migrate to Lactating Mother' or "
              onPress={() => (params.isOverDelivery ? navigation.goBack() : navigation.navigate('MigrateToLactatingMother', params))}
            />
          )}
          <View style={styles.picture}>
            <CategoryIcon type="pregnant_woman" size={56} color={COLOR.ROMAN_APPROX} />
          </View>
          <MotherCard mother={mother} />
        </View>
        <FormFields form={form} />
        <SubmitButton form={form} enabled={({ values }) => !isEmpty(values.migrate_profile_block) && !isEmpty(values.pw_inactive_date)} />
      </FormPage>
      {entered?.isConfirmed === false && (
        <Question
          picture={appImages.miscarriageConfirmationIcon}
          lines={['Beneficiary profile will be removed from beneficiary list. Are you sure you want to proceed?']}
          onNo={close}
          onYes={() => setEntered(held => held && { ...held, isConfirmed: true })}
          onClose={close}
        />
      )}
      {entered?.isConfirmed && (
        <ChangePopup
          about={mother.name}
          send={() => saveOutcome(mother, entered.values, openedAt)}
          onFailed={close}
          text="Beneficiary profile will be removed from beneficiary list shortly"
          cards={[
            { from: [shownDay(`${entered.values.pw_inactive_date}`), mother.name ?? ''], to: ['Action', 'Remove Profile'], removes: true },
          ]}
          button={{ text: fromMigrationHome ? 'Done' : 'GO TO BENEFICIARY LIST', onPress: leave }}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { gap: 12, marginTop: -12, marginBottom: 8 },
  picture: { ...LOOK.disc(88), alignSelf: 'center', backgroundColor: COLOR.VERYLIGHTPINK },
});
