import { VeloraText } from '../text';
import { FONT_FAMILY } from '../tokens';

export const Faces = () =>
  Object.values(FONT_FAMILY).map(face => (
    <VeloraText key={face} style={{ fontFamily: face, fontSize: 16, marginHorizontal: 12 }}>
      Submit
    </VeloraText>
  ));
