import dayjs from 'dayjs';
import { useI18n } from '../../../core/i18n';
import type { ScreenProps } from '../../../core/navigation';
import { Api, dataOf, postSave } from '../../../core/request';
import { sessionIds, useSession } from '../../../core/sessionIds';
import { textOf } from '../../../core/text/filters';
import { fillPlaces } from '../../../core/text/labels';
import { savePerson } from '../../../storage/cache/savePerson';
import { NothingToShow } from '../../../ui/NothingToShow';
import { careContextLink, careStatus } from '../bodies';
import { CARE_LINKED } from '../successPages';
import { ConsentForm, Demographics, Fixed } from '../ConsentForm';

const TITLE = 'ABHA Demographic Auth';

const CONSENT =
  'I {0} have taken consent from the beneficiary for usage of his/her ABHA address and ABHA number for linking of his/her legacy (past) government health records and those which will be generated during this encounter';

/** Links what the app knows of a mother's growth to her health account. */
export function LinkProfileAbhaDemo({ navigation, route: { params } }: ScreenProps<'LinkProfileAbhaDemo'>) {
  const { t } = useI18n();
  const { item } = params;
  const worker = textOf(useSession()?.name);
  if (!item) return <NothingToShow title={TITLE} />;

  const link = async () => {
    dataOf(await postSave(Api.LINK_CARE_PROFILE, careContextLink(item, sessionIds(), dayjs())));
    // The link stands either way; if this note of it is lost, her profile offers it once more.
    void savePerson(item, Api.SAVE_LINK_CARE_PROFILE, careStatus(item));
  };

  return (
    <ConsentForm
      key={item.id}
      title={TITLE}
      line="Verify using ABHA details instantaneously"
      consent={fillPlaces(t(CONSENT), worker)}
      button="VERIFY"
      onConsent={link}
      about={item.name}
      success={CARE_LINKED}
      after={() => navigation.navigate('CareProfileSuccess')}
    >
      <Fixed label="ABHA Number *" mandate value={textOf(item.health_id)} />
      <Fixed label="ABHA Address *" mandate value={item.abha_address} />
      <Demographics item={item} />
    </ConsentForm>
  );
}
