import type { ComponentProps, Ref } from 'react';
import { View } from 'react-native';
import {
  GooglePlacesAutocomplete,
  type GooglePlacesAutocompleteRef,
} from 'react-native-google-places-autocomplete';

import { unanswered } from '@/shell/async';
import { showToast } from '@/shell/platform/toast';

import { ControlText, LARGEST_TEXT } from '../ControlText';
import { enlarge } from '../ControlText/enlarge';
import { useGlobalFontFamily } from '../ControlText/fontFamily';
import { PLAIN_FIELD } from '../ControlTextInput';
import type { AtomStyle } from '../ControlView/viewStyle';

type Search = ComponentProps<typeof GooglePlacesAutocomplete>;

type PassedOn =
  | ('placeholder' | 'query' | 'GoogleReverseGeocodingQuery' | 'currentLocation')
  | ('currentLocationLabel' | 'debounce' | 'enablePoweredByContainer' | 'fetchDetails')
  | ('filterReverseGeocodingByTypes' | 'listViewDisplayed' | 'minLength' | 'nearbyPlacesAPI')
  | ('predefinedPlaces' | 'predefinedPlacesAlwaysVisible' | 'renderDescription' | 'requestUrl')
  | ('onFail' | 'onPress');

export type PlaceSearchProps = Pick<Search, PassedOn> & {
  styles?: Record<string, AtomStyle>;
  inputRef?: Ref<{ focus(): void }>;
  onBlur?: () => void;
  onFocus?: () => void;
  onChangeText?: (text: string) => void;
};

/** In a browser a press on a suggestion would first take the focus, and with it the list. */
const keepsFocus = {
  onMouseDown: (event: MouseEvent) => {
    if ((event.target as HTMLElement).tagName !== 'INPUT') event.preventDefault();
  },
};

const tellFailure = () =>
  showToast({ message: unanswered().message, duration: 'long', gravity: 'bottom' });

export function PlaceSearch(props: PlaceSearchProps) {
  const { inputRef, onBlur, onFocus, onChangeText, styles = {}, ...search } = props;
  const [, fontFamily] = useGlobalFontFamily();
  const { placeholderTextColor, ...textInput } = styles.textInput ?? {};
  return (
    <View {...keepsFocus} style={{ width: '100%', flexShrink: 1 }}>
      <GooglePlacesAutocomplete
        onFail={tellFailure}
        {...search}
        ref={inputRef as Ref<GooglePlacesAutocompleteRef>}
        suppressDefaultStyles
        isRowScrollable={false}
        // a list gives a style of its own to what it shows when empty
        listEmptyComponent={
          <View>
            <ControlText style={styles.description}>Sin resultados</ControlText>
          </View>
        }
        styles={{
          ...styles,
          textInput: enlarge({ ...PLAIN_FIELD, fontFamily, ...textInput }),
          description: enlarge({ fontFamily, ...styles.description }),
        }}
        textInputProps={{
          onBlur,
          onFocus,
          onChangeText,
          placeholderTextColor,
          maxFontSizeMultiplier: LARGEST_TEXT,
        }}
      />
    </View>
  );
}
