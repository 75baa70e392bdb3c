import { useEffect } from 'react';
import type { ScreenProps } from '../../core/navigation';
import { addFamilyMember } from '../../storage/families/families';
import type { HeadKind } from '../people';
import { NoFamily } from '../pieces';
import { sendIfOnline, stored, useFamily } from '../survey';
import { familyMemberFormDefinition } from './definitions';
import { PersonForm } from './PersonForm';
import { memberRecord } from './records';

const TITLE = 'Family Member Details';

/** Adds a member to a family, and returns to the screen that shows it. */
export function FamilyMemberForm({ navigation, route }: ScreenProps<'FamilyMemberForm'>) {
  const { familyId, returnTo = 'FamilyHeadMemberListing', theProfileData } = route.params;
  const { data: family, isLoading } = useFamily(familyId);
  useEffect(sendIfOnline, []);
  if (!family || !familyId) return <NoFamily title={TITLE} isLoading={isLoading} />;

  return (
    <PersonForm
      title={TITLE}
      fields={familyMemberFormDefinition[family.head.member_type as HeadKind] ?? familyMemberFormDefinition.Guardian}
      candidate={theProfileData}
      youngest={0}
      save={async (values, recording) => {
        await stored(addFamilyMember(familyId, memberRecord(values, familyId, recording)));
        return familyId;
      }}
      onSaved={() => navigation.navigate(returnTo, { familyId })}
    />
  );
}
