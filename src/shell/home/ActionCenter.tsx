/*
 * Draws the home's grid of shortcut tiles and runs what a press leads to. A tile with a route
 * opens that screen; one without opens the `BeneficiarySelect` sheet, whose choice leads to the
 * instruction screen or, for rations, to `WebViewThrHcm`. `sheet` decides both what is offered and
 * where the choice goes, while `rationsOf` keeps the ration view mounted until it is closed.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { WebViewThrHcm } from '../../nutrition';
import { BeneficiarySelect } from '../../registration';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import { tilesAt, type ActionCenterTile } from './tiles';
import type { HomeLinks } from './useHomeLinks';

/** The shortcuts to what a worker does most. */
export function ActionCenter({ open, openOnline, isOnline }: HomeLinks) {
  const { t } = useI18n();
  const [tiles, setTiles] = useState(() => tilesAt(new Date()));
  // Null means closed, and the sheet is then still handed 'everybody', as `offer` needs a value.
  const [sheet, setSheet] = useState<'everybody' | 'whoGetsRations' | null>(null);
  const [rationsOf, setRationsOf] = useState<string>();
  // The home can stay mounted behind other screens, so the tiles are worked out again at each
  // focus. The empty dependency list keeps the callback the same; a new one would run the effect
  // again after each render.
  useFocusEffect(useCallback(() => setTiles(tilesAt(new Date())), []));

  const press = ({ id, route }: ActionCenterTile) => {
    // Tested before `route`, so this tile opens its own sheet even if it has a route.
    if (id === 'thrhcm') setSheet('whoGetsRations');
    else openOnline(() => (route ? open(route) : setSheet('everybody')));
  };

  return (
    <View style={styles.grid}>
      {tiles.map(tile => {
        const { id, icon, label, text, subText } = tile;
        const isEmpty = id === 'thrhcm' && !isOnline;
        return (
          <Pressable
            key={id}
            role="button"
            aria-label={[text, subText ?? ''].map(t).join(' ').trim()}
            onPress={() => press(tile)}
            style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
          >
            {!isEmpty && (
              <>
                <View style={styles.disc}>
                  <Icon name={icon} size={26} color={COLOR.ROMAN_APPROX} />
                </View>
                {label && <VeloraText style={styles.label}>{label}</VeloraText>}
                <VeloraText style={styles.text}>{text}</VeloraText>
                {subText && <VeloraText style={styles.text}>{subText}</VeloraText>}
              </>
            )}
          </Pressable>
        );
      })}
      <BeneficiarySelect
        visible={sheet !== null}
        offer={sheet ?? 'everybody'}
        onClose={() => setSheet(null)}
        onChoose={(screenName, type) =>
          sheet === 'whoGetsRations' ? setRationsOf(type) : open('EkycFrsImpInstruction', { screenName, keyName: 'ActionCenter' })
        }
      />
      {rationsOf && <WebViewThrHcm beneficiary_type={rationsOf} onClose={() => setRationsOf(undefined)} />}
    </View>
  );
}

/**
 * Three tiles of 112 need 336. On a row 300 wide, `maxWidth` cuts each to 99, so three still fit
 * side by side.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 12 },
  tile: { width: 112, maxWidth: '33%', minHeight: 112, alignItems: 'center', paddingTop: 12 },
  pressed: { opacity: 0.6 },
  disc: {
    ...LOOK.disc(49),
    marginBottom: 8,
    backgroundColor: COLOR.WHITE,
    boxShadow: '0 2px 8px rgba(34, 51, 80, 0.1)',
  },
  label: {
    position: 'absolute',
    top: 0,
    overflow: 'hidden',
    paddingHorizontal: 7,
    borderRadius: 9,
    backgroundColor: COLOR.ALERT_RED,
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: 10,
    // Devanagari carries signs above its line.
    lineHeight: 18,
    color: COLOR.WHITE,
  },
  text: {
    paddingHorizontal: 4,
    fontFamily: FONT_FAMILY.POPPINSREGULAR,
    fontSize: FONT_SIZE.f12,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
});
