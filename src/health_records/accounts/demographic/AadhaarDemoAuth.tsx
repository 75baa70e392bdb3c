import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, dataOf, postSave } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { displayAadhaarMask } from '../../../core/text/masks';
import { showError } from '../../../core/toast';
import type { ListRecord } from '../../../storage/cache/lists';
import { FactLine } from '../../../ui/facts';
import { useLoad } from '../../../ui/hooks';
import { LoaderData } from '../../../ui/loaders';
import { NothingToShow } from '../../../ui/NothingToShow';
import { useIsInFront } from '../../../ui/screenShown';
import { Card, Heading } from '../../parts';
import { isOnParentsAadhaar, written } from '../../person';
import { childCreation, creation } from '../bodies';
import { ConsentForm, Demographics, Fixed } from '../ConsentForm';
import { DECLARATION } from '../declaration';
import { linkAccount, linking, type AccountReply } from '../link';

const TITLE = 'Create/Retrieve ABHA';

const accountOn = async (item: ListRecord, whose: 'own' | 'parent') =>
  dataOf(await postSave<AccountReply>(Api.DEMOGRAPHIC_ABHA_CREATE, creation(item, whose, sessionIds())));

/** Creates an account, or retrieves the one that exists, from the details of an Aadhaar number. */
export function AadhaarDemoAuth({ route: { params } }: ScreenProps<'AadhaarDemoAuth'>) {
  const { item } = params;
  if (!item) return <NothingToShow title={TITLE} />;
  return isOnParentsAadhaar(item) ? <OnParents key={item.id} child={item} /> : <OnOwn key={item.id} item={item} />;
}

function OnOwn({ item }: { item: ListRecord }) {
  const { t } = useI18n();
  const isInFront = useIsInFront();
  const verify = async () => linkAccount('aadhaarDetails', item, await accountOn(item, 'own'), isInFront);

  return (
    <ConsentForm
      title={TITLE}
      line="Verify using Aadhaar details instantaneously"
      consent={t(DECLARATION)}
      button="VERIFY"
      onConsent={verify}
      {...linking(item)}
    >
      <Fixed label="Aadhaar Number *" mandate value={displayAadhaarMask(item.aadhar_number)} />
      <Demographics item={item} />
    </ConsentForm>
  );
}

/** The parent's account is only shown: the child gets one of its own, whether or not the parent's could be had. */
function OnParents({ child }: { child: ListRecord }) {
  const { t } = useI18n();
  const { data: parent, isBusy } = useLoad(() => accountOn(child, 'parent'), { on: 'mount', afterSaves: false, onFault: showError });
  const isMother = child.aadhar_flag === 'M';
  const isInFront = useIsInFront();
  const verify = async () =>
    linkAccount('aadhaarDetails', child, dataOf(await postSave(Api.child_ABHA, childCreation(child, sessionIds()))), isInFront);

  return (
    <ConsentForm title={TITLE} consent={t(DECLARATION)} button="VERIFY" isBusy={isBusy} onConsent={verify} {...linking(child)}>
      <Card>
        <Heading>ABHA is being Created/Retrieved for child</Heading>
        <FactLine isLarge label="Name" value={child.name} />
        <FactLine isLarge label="Date of Birth" value={written(child.dob)} />
        <FactLine isLarge label="Gender" value={child.gender} />
      </Card>
      <Card>
        <Heading>
          {isMother ? 'Will be verified using Aadhaar details of mother' : 'Will be verified using Aadhaar details of Father/Guardian'}
        </Heading>
        <FactLine isLarge label="Aadhaar Number" value={displayAadhaarMask(child.aadhar_number)} />
        <FactLine isLarge label={isMother ? 'Name of Mother' : 'Name of Father/Guardian'} value={child.aadhaar_name} />
        <FactLine isLarge label="Gender" value={child.aadhaar_gender} />
        <FactLine isLarge label="Date of Birth" value={written(child.aadhaar_dob)} />
        {isBusy && <LoaderData />}
        <FactLine isLarge label="ABHA Number" value={parent?.healthIdNumber} />
        <FactLine isLarge label="ABHA Address" value={parent?.healthId} />
        <FactLine isLarge label="State" value={parent?.stateName} />
        <FactLine isLarge label="District" value={parent?.districtName} />
        <FactLine isLarge label="Pincode" value={parent?.pincode} />
        <FactLine isLarge label="Address" value={parent?.address} />
      </Card>
    </ConsentForm>
  );
}
