import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { useDebounced, useSubmit } from '../../ui/hooks';
import { screenPictures } from '../../ui/images';
import { Screen } from '../../ui/Screen';
import { horizontalScale, verticalScale } from '../../ui/screenScale';
import { clearChildrenDetails } from '../childrenSlice';
import { registrationDraft } from '../draft';
import { REGISTRATION } from '../road/roads';
import { StepPage } from '../road/StepPage';
import { ChildInfoRow, WITH_AADHAAR, WITHOUT_AADHAAR } from './instructions';
import { INSTRUCTION_TEXTS } from './instructionTexts';
import { firstStepOf, identityStep } from './nextStep';
import { ChildCountStep, ParentStep, STEP_WITH_DRAFT } from './questions/preSteps';

/** The first screen of every guided registration. It never resumes an earlier one. */
export function EkycFrsImpInstruction({ navigation, route: { params } }: ScreenProps<'EkycFrsImpInstruction'>) {
  useBackButton();
  const dispatch = useDispatch();
  const [preStep, setPreStep] = useState<'childCount' | 'parent'>();
  const closePreStep = useDebounced(() => setPreStep(undefined), 500);

  const openFirstStep = () => {
    const next = firstStepOf(params);
    if (next === 'identity') navigation.open(identityStep(params));
    else setPreStep(next);
  };
  const { submit } = useSubmit(
    () => {
      dispatch(clearChildrenDetails());
      return registrationDraft.remove();
    },
    { ...STEP_WITH_DRAFT, after: openFirstStep },
  );

  const goBack = () => (params.keyName && params.keyName !== 'Beneficiaries' ? navigation.goBack() : REGISTRATION.leave());

  return (
    <Screen>
      {preStep === 'childCount' && <ChildCountStep {...params} onBack={closePreStep} />}
      {preStep === 'parent' && <ParentStep {...params} onBack={closePreStep} />}
      {!preStep && (
        <StepPage
          title={INSTRUCTION_TEXTS.impInstruction1}
          onBack={goBack}
          picture={<Image source={screenPictures.instructions} contentFit="contain" style={styles.picture} />}
          button={{ onPress: submit }}
        >
          {(params.configType === 'NON_AADHAAR' ? WITHOUT_AADHAAR : WITH_AADHAAR).map(row => (
            <ChildInfoRow key={row.title} {...row} />
          ))}
        </StepPage>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ picture: { width: horizontalScale(220), height: verticalScale(140) } });
