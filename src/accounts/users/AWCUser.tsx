import { useId } from 'react';
import { StyleSheet } from 'react-native';
import { lettersFilter } from '../../core/forms/inputFilters';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { FormFields, FormPage, SubmitButton, useForm } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useIsOnline, useOpenedAt, useTimedMessage } from '../../ui/hooks';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { awcUserForm } from './awcUserForm';
import { correctCentreUser, saveCentreUser, startOfUser } from './centreUsers';

/** Someone who works at or around the centre, with whatever else the back end keeps of them. */
export interface AwcUserRecord {
  id?: number;
  name?: string;
  mobile_number?: string | number;
  user_type_id?: string | number;
  [field: string]: unknown;
}

const [{ heading, form_fields: fields }] = awcUserForm;

/** Makes a user of the centre, or changes the one that it is given. */
export const AWCUser = (props: ScreenProps<'AWC_User'>) => <UserForm key={props.route.params.beneficiary?.id} {...props} />;

function UserForm({ navigation, route }: ScreenProps<'AWC_User'>) {
  const { t } = useI18n();
  const formId = useId();
  const openedAt = useOpenedAt();
  const isOnline = useIsOnline();
  const ownId = useSession()?.id;
  const tell = useTimedMessage();
  const stored = route.params.beneficiary ?? {};
  const isNew = !stored.id;
  const done = isNew ? 'Record Created Successfully' : 'Record Updated Successfully';

  const toList = () => {
    // What has been saved must not wait beneath the list.
    navigation.goBack();
    navigation.navigate('BeneficiaryList', { screenName: 'AWC_User' });
  };

  const form = useForm({
    fields,
    start: startOfUser(stored),
    rules: {
      name: { filter: lettersFilter },
      user_type_id: { locked: !isNew && String(stored.id) === String(ownId) },
    },
    onSubmit: (values, seen) => (isNew ? saveCentreUser(values, { formId, openedAt }) : correctCentreUser(stored, values, seen)),
    about: stored.name ?? t(heading),
    success: done,
    after: () => tell(done, { after: toList }),
  });
  useBackButton();

  return (
    <Screen>
      <Header title={heading} hasBackButton />
      <FormPage>
        <FormFields form={form} />
        {isOnline ? (
          <SubmitButton form={form} />
        ) : (
          <VeloraText role="alert" style={styles.offline}>
            Cannot add User In Offline Mode
          </VeloraText>
        )}
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({
  offline: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.RED, textAlign: 'center' },
});
