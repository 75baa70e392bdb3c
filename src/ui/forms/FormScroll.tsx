import { createContext, useContext, useRef, type RefObject } from 'react';
import { ScrollView, View, type ScrollViewProps } from 'react-native';

const Reveal = createContext((_: View) => {});

/** Scrolls the page around the caller until the view stands at its top. */
export const useReveal = () => useContext(Reveal);

interface Props extends Omit<ScrollViewProps, 'ref' | 'keyboardShouldPersistTaps'> {
  ref?: RefObject<ScrollView | null>;
}

/** What forms scroll in. A tap on a field or a button counts with the keyboard open. */
export function FormScroll({ ref, children, ...page }: Props) {
  const own = useRef<ScrollView>(null);
  const scroll = ref ?? own;
  const content = useRef<View>(null);
  const reveal = (view: View) => view.measureLayout(content.current!, (_, y) => scroll.current?.scrollTo({ y }));

  return (
    <ScrollView {...page} ref={scroll} keyboardShouldPersistTaps="handled">
      <View ref={content} collapsable={false}>
        <Reveal value={reveal}>{children}</Reveal>
      </View>
    </ScrollView>
  );
}
