import { useState } from 'react';
import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, dataOf, postSave } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { digitsOf, textOf } from '../../../core/text/filters';
import type { ListRecord } from '../../../storage/cache/lists';
import { VeloraInput } from '../../../ui/fields';
import { NothingToShow } from '../../../ui/NothingToShow';
import { useIsInFront } from '../../../ui/screenShown';
import { numberCheck } from '../bodies';
import { ConsentForm, Demographics } from '../ConsentForm';
import { linkAccount, linking } from '../link';

const TITLE = 'Verify ABHA';

/** Links an account that she has, if it stands in her name, birth date and gender. */
export const AbhaDemoAuth = ({ route: { params } }: ScreenProps<'AbhaDemoAuth'>) =>
  params.item ? <NumberCheck key={params.item.id} item={params.item} /> : <NothingToShow title={TITLE} />;

function NumberCheck({ item }: { item: ListRecord }) {
  const { t } = useI18n();
  const [number, setNumber] = useState(textOf(item.health_id));
  const [wasLeft, setLeft] = useState(false);
  const isInFront = useIsInFront();

  const verify = async () =>
    linkAccount('abhaDetails', item, dataOf(await postSave(Api.VERIFY_HEALTH_ID, numberCheck(item, number, sessionIds()))), isInFront);

  return (
    <ConsentForm
      title={TITLE}
      line="Verify using ABHA details instantaneously"
      consent={t('Beneficiary agrees to voluntarily share his/her identity information with NHA to link ABHA ID with Velora Zovorad')}
      button="VERIFY"
      onConsent={verify}
      {...linking(item)}
    >
      <VeloraInput
        label="ABHA Number *"
        mandate
        keyboardType="numeric"
        maxLength={14}
        value={number}
        onChangeText={text => setNumber(digitsOf(text))}
        onBlur={() => setLeft(true)}
        errorMessage={wasLeft && !number && 'This field is required.'}
      />
      <Demographics item={item} />
    </ConsentForm>
  );
}
