import type { ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { insertFamilyHead } from '../../storage/families/families';
import type { FormRules } from '../../ui/forms';
import { NoFamily } from '../pieces';
import { stored } from '../survey';
import { familyHeadFormDefinition } from './definitions';
import { PersonForm } from './PersonForm';
import { asksMaternity, headRecord } from './records';

const TITLE = 'Family Head Details';

const RULES: FormRules = {
  location: { locked: true },
  lgd_code: { locked: true },
  relationship_with_head_of_family: { locked: true },
  maternity_status: { shown: asksMaternity },
};

/** Records a new family with its head. */
export function FamilyHeadForm({ navigation, route }: ScreenProps<'FamilyHeadForm'>) {
  const { familyHead, theProfileData } = route.params;
  const session = useSession();
  if (!familyHead) return <NoFamily title={TITLE} isLoading={false} />;

  return (
    <PersonForm
      title={TITLE}
      fields={familyHeadFormDefinition}
      candidate={theProfileData}
      start={{
        location: session?.village_town_city ?? '',
        lgd_code: session?.lgd_code ?? '',
        religion: theProfileData?.religion ?? '',
        relationship_with_head_of_family: 'Self',
      }}
      rules={RULES}
      youngest={18}
      save={(values, recording) => stored(insertFamilyHead(headRecord(values, familyHead, recording)))}
      onSaved={familyId => navigation.replace('FamilyDetails', { familyId, showHead: true })}
    />
  );
}
