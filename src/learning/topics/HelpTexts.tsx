import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import type { HelpTextBlock } from './topic';

interface Props {
  blocks: HelpTextBlock[] | undefined;
  /** The beneficiary type whose block is brought into view. */
  scrollsTo?: string;
}

/** The server may send anything in a list's place. */
const listOf = <Item,>(list: Item[] | undefined): Item[] => (Array.isArray(list) ? list : []);

export function HelpTexts({ blocks, scrollsTo }: Props) {
  const view = useRef<ScrollView>(null);
  return (
    <ScrollView ref={view} contentContainerStyle={styles.page}>
      {listOf(blocks).map(({ heading, beneficiary_type: type = '', data }, place) => (
        <View
          key={`${place} ${type}`}
          onLayout={({ nativeEvent }) => type === scrollsTo && view.current?.scrollTo({ y: nativeEvent.layout.y })}
          style={styles.block}
        >
          <VeloraText role="heading" style={styles.band}>
            {heading}
          </VeloraText>
          {listOf(data).map((item, index) => (
            <Item key={index} {...item} />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const Item = ({ heading, paragraph, text }: NonNullable<HelpTextBlock['data']>[number]) => (
  <View style={styles.item}>
    {!!heading && <VeloraText style={LOOK.heading}>{heading}</VeloraText>}
    {!!paragraph && <VeloraText style={LOOK.text}>{paragraph}</VeloraText>}
    {listOf(text).map((line, index) => (
      <CustomText key={index} style={LOOK.text}>
        {index + 1}. {line}
      </CustomText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16, paddingBottom: 24 },
  block: { gap: 14, paddingTop: 16 },
  band: {
    ...LOOK.heading,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 8,
    color: COLOR.WHITE,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  item: { gap: 4, paddingHorizontal: 12 },
});
