import dayjs from 'dayjs';
import { useState } from 'react';
import { DATE_FORMATS } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { Api, dataOf, postSave } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { WellDoneAnimation } from '../../ui/animations';
import { CardDialog } from '../../ui/choices';
import { useSubmit } from '../../ui/hooks';
import { THRGrowthSuccess } from '../../ui/results/THRGrowthSuccess';
import { loadVisitList, type HomeVisitListRow } from '../visits';

async function dueSaveApi({ id, beneficiary_id, beneficiary_type, hv_start_date, hv_end_date }: HomeVisitListRow) {
  const { awc_id, aww_id } = sessionIds();
  const date = dayjs().format(DATE_FORMATS.YYYY_MM_DD);
  const body = { awc_id, aww_id, id, beneficiary_id, beneficiary_type, date, hv_start_date, hv_end_date };
  dataOf(await postSave(Api.HOMEVISIT_DUE_SAVE, body, async () => (await loadVisitList('completed')).some(visit => visit.id === id)));
}

interface Props {
  /** The visit to ask about; without one the question is closed. */
  visit: HomeVisitListRow | undefined;
  onClose: () => void;
  /** Runs when the worker goes on from the saved visit. */
  onContinue: () => void;
  comeFromAwwHome?: boolean;
}

/** Records a due visit as made today, without its questionnaire. */
export function ShowVisitPopup({ visit, onClose, ...afterwards }: Props) {
  const { t } = useI18n();
  const [isSaved, setSaved] = useState(false);
  const showSuccess = () => {
    onClose();
    setSaved(true);
  };
  const { submit, isSending } = useSubmit(dueSaveApi, {
    holdsNothing: true,
    about: visit?.beneficiary_name ?? '',
    after: showSuccess,
    reopens: 'atOnce',
  });

  return (
    <>
      {visit && (
        <CardDialog
          icon={<WellDoneAnimation size={173} />}
          title={t('Confirmation')}
          message={`${t('Did you visit')} ${visit.beneficiary_name ?? ''} ?`}
          buttons={[
            { text: t('Yes'), isFilled: true, disabled: isSending, onPress: () => void submit(visit) },
            { text: t('No'), onPress: onClose },
          ]}
          onClose={onClose}
        />
      )}
      <THRGrowthSuccess screenName="CompletedList" modalVisible={isSaved} setModalVisible={setSaved} {...afterwards} />
    </>
  );
}
