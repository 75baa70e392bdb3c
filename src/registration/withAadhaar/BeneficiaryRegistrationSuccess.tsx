import { ImageBackground } from 'expo-image';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { BeneficiaryType } from '../../core/constants/beneficiaryLists';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import type { RootState } from '../../core/store/appStore';
import { syncRegistrations } from '../../storage/registrations/uploads';
import { SuccessAnimation } from '../../ui/animations';
import { useLoad } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { FullScreenLoader } from '../../ui/loaders';
import { ResultPage } from '../../ui/results/ResultPage';
import { Screen } from '../../ui/Screen';
import { clearChildrenDetails } from '../childrenSlice';
import { registrationDraft } from '../draft';
import { PersonCard } from '../road/PersonCard';
import { ChildInfoRow, IMPORTANT_NOTE } from './instructions';

const LABELS: Record<BeneficiaryType, string> = {
  pregnant_woman: 'Pregnant Woman',
  lactating_mother: 'Lactating Mother',
  children_0m_6m: 'Child (0-6 Months)',
  children_6m_3y: 'Child (6 Months-3 Years)',
  children_3y_6y: 'Child (3-6 Years)',
  adolescent_girl: 'Adolescent Girl',
};

const REGISTERED = { title: 'Registered successfully', lines: ['Profile will appear in the beneficiary \nlist shortly'] };
const REQUESTED = {
  title: 'Registration request sent successfully',
  lines: ['Profile will appear in the beneficiary list shortly after the approval from Supervisor'],
};

/** The end of a guided registration. No way leads back into the form, where she could be queued once more. */
export function BeneficiaryRegistrationSuccess({ navigation, route: { params } }: ScreenProps<'BeneficiaryRegistrationSuccess'>) {
  const dispatch = useDispatch();
  const children = useSelector((state: RootState) => state.childrenDetails.childrenPayload);
  const { data: draft, isLoading } = useLoad(registrationDraft.read, { on: 'mount' });
  const { valcopy } = params;
  // Neither this page nor the home has the header that sends what waits, and she is told that it was sent.
  useEffect(() => void syncRegistrations(), []);

  useEffect(() => () => void dispatch(clearChildrenDetails()), [dispatch]);

  const done = () => navigation.goToTab('Home');
  useBackButton(done);

  return (
    <Screen>
      <ImageBackground source={appImages.BACKGROUND_FACE} style={styles.fill}>
        {isLoading ? (
          <FullScreenLoader />
        ) : (
          <ResultPage
            picture={<SuccessAnimation size={100} />}
            {...(draft?.non_aadhaar ? REQUESTED : REGISTERED)}
            button={{ text: 'DONE', onPress: done }}
          >
            {valcopy && <PersonCard label={LABELS[valcopy.beneficiary_type]} name={valcopy.name} />}
            {children.map((child, index) => (
              <PersonCard key={index} label={LABELS.children_0m_6m} name={child.name} />
            ))}
            {draft?.non_aadhaar && <ChildInfoRow {...IMPORTANT_NOTE} isNote />}
          </ResultPage>
        )}
      </ImageBackground>
    </Screen>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
