import type { ComponentProps, Ref } from 'react';
import { View, type BlurEvent } from 'react-native';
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

type FocusMove = BlurEvent & { relatedTarget?: unknown };
type Search = ComponentProps<typeof GooglePlacesAutocomplete>;

type PassedOn =
  | ('placeholder' | 'query' | 'GoogleReverseGeocodingQuery' | 'currentLocation')
  | ('currentLocationLabel' | 'debounce' | 'enablePoweredByContainer' | 'fetchDetails')
  | ('filterReverseGeocodingByTypes' | 'listViewDisplayed' | 'minLength' | 'nearbyPlacesAPI')
  | ('predefinedPlaces' | 'predefinedPlacesAlwaysVisible' | 'renderDescription' | 'requestUrl')
  | ('onFail' | 'onPress');

export type PlaceSearchProps = Pick<Search, PassedOn> & {
  styles?: Record<string, AtomStyle>;
  accessibilityLabel?: string;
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

/** The keyboard leaves the field for the suggestions below it: they have to wait for it. */
const goesToSuggestion = ({ relatedTarget }: FocusMove) =>
  Boolean((relatedTarget as Element | null)?.closest?.('#result-list-id'));

const tellFailure = () =>
  showToast({ message: unanswered().message, duration: 'long', gravity: 'bottom' });

export function PlaceSearch(props: PlaceSearchProps) {
  const {
    inputRef,
    onBlur,
    onFocus,
    onChangeText,
    styles = {},
    accessibilityLabel,
    ...search
  } = props;
  const [, fontFamily] = useGlobalFontFamily();
  const { placeholderTextColor, ...textInput } = styles.textInput ?? {};
  const leave = (event: FocusMove) => {
    if (!goesToSuggestion(event)) onBlur?.();
  };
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
        {...{ onBlur: leave }} // what it does not know itself it hands to its list
        textInputProps={{
          accessibilityLabel,
          onBlur: leave,
          onFocus,
          onChangeText,
          placeholderTextColor,
          maxFontSizeMultiplier: LARGEST_TEXT,
        }}
      />
    </View>
  );
}
