import { useState } from 'react';
import { useI18n } from '../../core/i18n';
import { useBackButton, useNavigation, type ScreenProps } from '../../core/navigation';
import { fillPlaces } from '../../core/text/labels';
import { appImages } from '../../ui/images';
import { NoDataFound } from '../../ui/NothingToShow';
import type { MigrationCandidate } from '../people';
import { isHerAadhaar } from './candidates';
import { NumberPage, useBanner } from './entryPages';

const PAGE = { picture: appImages.AADHAAR_VERIFICATION, title: 'Aadhaar Number', digits: 12, placeholder: 'Enter 12 digit Aadhaar No.' };

/** The worker shows that she has the candidate's Aadhaar before her. What she types never leaves the phone. */
export function AadhaarVerification({ route: { params } }: ScreenProps<'AadhaarVerification'>) {
  const { searchObj } = params;
  return searchObj ? <Match key={searchObj.id} searchObj={searchObj} /> : <NoDataFound title={PAGE.title} />;
}

function Match({ searchObj }: { searchObj: MigrationCandidate }) {
  const { t } = useI18n();
  const navigation = useNavigation();
  const [number, setNumber] = useState('');
  const [isWrong, setWrong] = useBanner();
  useBackButton();

  const compare = () => {
    if (isHerAadhaar(searchObj, number)) return navigation.navigate('MigrationRequest', { searchObj });
    setNumber('');
    setWrong(true);
  };

  return (
    <NumberPage
      {...PAGE}
      lead={fillPlaces(t('of {0} as in Velora Zovorad records'), searchObj.name ?? '')}
      value={number}
      onChange={setNumber}
      banner={isWrong && 'Aadhaar Number does not match'}
      button={{ text: 'SUBMIT', onPress: compare }}
    />
  );
}

/** Only a push message opens it. It is about nobody, so there is nothing that VERIFY could compare with. */
export function MigratedAadhar() {
  const [number, setNumber] = useState('');
  useBackButton();
  return <NumberPage {...PAGE} lead="as in Velora Zovorad records" value={number} onChange={setNumber} button={{ text: 'VERIFY' }} />;
}
