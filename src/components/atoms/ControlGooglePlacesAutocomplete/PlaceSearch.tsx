import { useState, type ComponentProps, type Ref } from 'react';
import { ActivityIndicator, StyleSheet, View, type BlurEvent } from 'react-native';
import {
  GooglePlacesAutocomplete,
  type GooglePlacesAutocompleteRef,
} from 'react-native-google-places-autocomplete';

import { ControlText, LARGEST_TEXT } from '../ControlText';
import { enlarge } from '../ControlText/enlarge';
import { useGlobalFontFamily } from '../ControlText/fontFamily';
import { PLAIN_FIELD } from '../ControlTextInput';
import type { AtomStyle } from '../ControlView/viewStyle';

import { tellFailure, usePlaceDetails } from './usePlaceDetails';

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

/** Each question costs money: it waits for a pause in the typing, not for each letter. */
const PAUSE = 300;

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
  const details = usePlaceDetails(props);
  const [stage, setStage] = useState<'typing' | 'asked' | 'failed'>('typing');
  return (
    <View {...keepsFocus} style={{ width: '100%', flexShrink: 1 }}>
      <GooglePlacesAutocomplete
        onFail={() => {
          setStage('failed');
          tellFailure();
        }}
        debounce={PAUSE}
        preProcess={(text) => {
          setStage('asked');
          return text;
        }}
        {...search}
        // it would show the choice only once the details have come
        fetchDetails={false}
        onPress={search.fetchDetails ? details.choose : search.onPress}
        ref={inputRef as Ref<GooglePlacesAutocompleteRef>}
        suppressDefaultStyles
        isRowScrollable={false}
        numberOfLines={3} // towns at the end tell streets of one name apart
        // a list gives a style of its own to what it shows when empty
        listEmptyComponent={
          stage === 'typing' ? undefined : (
            <View>
              <ControlText style={styles.description}>
                {stage === 'failed' ? 'No pudimos buscar' : 'Sin resultados'}
              </ControlText>
            </View>
          )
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
          onChangeText: (text) => {
            setStage('typing');
            details.type(text);
            onChangeText?.(text);
          },
          placeholderTextColor,
          maxFontSizeMultiplier: LARGEST_TEXT,
        }}
      />
      {details.isAsked && (
        <View style={[look.waiting, { height: styles.textInputContainer?.height }]}>
          <ActivityIndicator
            color={placeholderTextColor}
            accessibilityLabel="Buscando la dirección"
          />
        </View>
      )}
    </View>
  );
}

const look = StyleSheet.create({
  waiting: { position: 'absolute', right: 0, top: 0, justifyContent: 'center' },
});
