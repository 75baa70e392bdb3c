import { Fragment } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SupervisionScreen } from '../../supervision';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { Color } from '../../ui/tokens';
import { PRIVACY_POLICY, TERMS, type LegalText } from './legalTexts';

export const PrivacyPolicyScreen = () => <LegalScreen {...PRIVACY_POLICY} />;
export const TermsOfServices = () => <LegalScreen {...TERMS} />;

function LegalScreen({ title, introduction, sections, translatesParagraphs }: LegalText) {
  const Paragraph = translatesParagraphs ? VeloraText : CustomText;
  return (
    <SupervisionScreen title={title} backgroundColor={Color.lightAssentsAccent1Primary}>
      <ScrollView style={styles.panel} contentContainerStyle={styles.text}>
        <VeloraText style={LOOK.text}>{introduction}</VeloraText>
        {sections.map(({ heading, content }) => (
          <Fragment key={heading}>
            <VeloraText role="heading" style={styles.heading}>
              {heading}
            </VeloraText>
            {content.map(item =>
              typeof item === 'string' ? (
                <Paragraph key={item} style={LOOK.text}>
                  {item}
                </Paragraph>
              ) : (
                <Group key={item.title} {...item} />
              ),
            )}
          </Fragment>
        ))}
      </ScrollView>
    </SupervisionScreen>
  );
}

const Group = ({ title, points }: { title: string; points: string[] }) => (
  <View>
    <VeloraText style={LOOK.label}>{title}</VeloraText>
    {points.map(point => (
      <VeloraText key={point} style={styles.point}>
        {point}
      </VeloraText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  panel: { borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Color.colorWhitesmoke_100 },
  text: { gap: 10, padding: 20 },
  heading: { ...LOOK.heading, marginTop: 10, color: Color.lightAssentsAccent1Primary },
  point: { ...LOOK.text, marginTop: 4, marginStart: 16, color: Color.lightGreyscaleTextSecondary },
});
