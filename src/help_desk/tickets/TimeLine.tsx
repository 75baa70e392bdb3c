import { StyleSheet, View } from 'react-native';
import { HtmlView } from '../../platform/htmlView';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import type { Post } from './replies';

const POST_STYLE = `
  * { margin: 0 }
  body { margin: 20px 0; font: 12px Poppins-Regular, sans-serif; overflow-wrap: anywhere }
  img { width: 200px; max-width: 100%; margin: 14px 0 }
  span { display: block; text-align: center }`;

/** A ticket's posts, on a line from the first one's dot to the last one's. */
export const TimeLine = ({ posts }: { posts: Post[] }) => (
  <View>
    {posts.map(({ poster, body, created, staff_id }, place) => (
      <View key={place} style={styles.entry}>
        <CustomText style={styles.time}>{created}</CustomText>
        <View style={styles.rail}>
          <View style={[styles.above, place > 0 && styles.line]} />
          <View style={styles.dot} />
          <View style={[styles.below, place < posts.length - 1 && styles.line]} />
        </View>
        <View style={[styles.card, Number(staff_id) > 0 && styles.ofStaff]}>
          <CustomText style={styles.poster}>{poster}</CustomText>
          <HtmlView html={body ?? ''} css={POST_STYLE} fitsText />
        </View>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: 8 },
  time: { ...LOOK.note, width: 66, marginTop: 14, fontSize: FONT_SIZE.f10, textAlign: 'center' },
  rail: { alignItems: 'center' },
  above: { width: 2, height: 17 },
  below: { width: 2, flex: 1 },
  line: { backgroundColor: COLOR.ALTO_APPROX },
  dot: { ...LOOK.disc(10), backgroundColor: COLOR.ROMAN_APPROX },
  card: { flex: 1, marginBottom: 12, paddingHorizontal: 12, paddingTop: 12, borderRadius: 10, backgroundColor: COLOR.WILD_SAND },
  ofStaff: { backgroundColor: COLOR.VERYLIGHTPINK },
  poster: { ...LOOK.label, fontFamily: FONT_FAMILY.POPPINSBOLD },
});
