import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { screensOf, type Feature } from '../core/feature';
import { useNavigation, usePressesSeen } from '../core/navigation';
import { AtWork, FailuresOfScreen, FeatureOfScreen } from '../ui/hooks';
import { features } from './features';
import { screenNameOf } from './routes';

const screens = screensOf(features);
const featureOf = (screen: string) => features.find(feature => feature.screens && screen in feature.screens);
const NO_PARAMS = {};

type Routed = ComponentType<{ route: { name: string; params?: object } }>;

/** Gives a screen the app's own navigation, and parameters that are never missing as a whole. */
function routed(Content: ComponentType<any>, feature?: Feature): Routed {
  return function RoutedScreen({ route }) {
    const navigation = useNavigation();
    return (
      <View testID={`route:${route.name}`} style={styles.fill} {...usePressesSeen()}>
        <FailuresOfScreen>
          <AtWork>
            <FeatureOfScreen value={feature}>
              <Content navigation={navigation} route={{ name: route.name, params: route.params ?? NO_PARAMS }} />
            </FeatureOfScreen>
          </AtWork>
        </FailuresOfScreen>
      </View>
    );
  };
}

const loaded: Partial<Record<string, Routed>> = {};

/** The screen that a route shows. Its module is loaded here, when the route is first opened. */
export const screenFor = (route: string, screen = screenNameOf(route)): ComponentType<any> =>
  (loaded[screen] ??= routed(screens[screen]!(), featureOf(screen)));

const styles = StyleSheet.create({ fill: { flex: 1 } });
