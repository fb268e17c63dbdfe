import { useContext, useMemo, useState, type ComponentProps, type Ref } from 'react';

import type { Render } from '@/components/atoms/Render';
import type { Address, TextInput } from '@/definition/controlRecords';
import { defaultRendererContext } from '@/renderer/context';
import { useAppStateSelector } from '@/renderer/events/appStateHooks';
import {
  useAppGetColorFromSpecification,
  useAppGetFontSizeFromSpecification,
} from '@/renderer/style/styleHooks';
import { computeComplexUnit } from '@/renderer/style/units';
import { appStateSelectBOGoogleApiKey } from '@/shell/appState/selectors';
import { addressOf, buildSettings } from '@/shell/buildSettings';
import { afterPress } from '@/shell/platform/afterPress';
import { shortId } from '@/shell/shortId';
import {
  getNumberFromUnknownOrDefault,
  getValueByPathFromUnknown,
  valueIsRecord,
} from '@/shell/values';

import { ErrorApiKeyRenderer } from '../map/ErrorApiKeyRenderer';

import { buildPlacesAutocompleteStyles } from './buildPlacesAutocompleteStyles';
import { autocompleteTypesToFilter } from './placeTypes';

type Search = ComponentProps<(typeof Render)['GooglePlacesAutocomplete']>;

interface Props {
  control: TextInput;
  onBlur?: () => void;
  onFocus?: () => void;
  inputRef?: Ref<{ focus(): void }>;
  onChange: (address: Address) => void;
}

/** Sends requests to the address from the build settings, on phones as well as in browsers. */
const requestUrl = {
  url: `${addressOf(buildSettings.services.google)}/maps/api`,
  useOnPlatform: 'all',
} as const;

function useSearchStyles({ style = {} }: TextInput) {
  const getColor = useAppGetColorFromSpecification();
  const getFontSize = useAppGetFontSizeFromSpecification();
  return useMemo(
    () =>
      buildPlacesAutocompleteStyles({
        color: getColor(style.color),
        height: computeComplexUnit(style.height),
        fontSize: getFontSize(style.fontSize),
        textAlign: style.textAlign,
        placeHolderColor: getColor(style.placeHolderColor),
      }),
    [getColor, getFontSize, style],
  );
}

/** Query parameters that put suggestions near the given point first. */
function nearbyOf({ nearLocation }: TextInput) {
  const latitude = getNumberFromUnknownOrDefault(nearLocation?.latitude);
  const longitude = getNumberFromUnknownOrDefault(nearLocation?.longitude);
  const hasPoint = latitude !== undefined && longitude !== undefined;
  return {
    location: hasPoint ? `${latitude},${longitude}` : undefined,
    radius: getNumberFromUnknownOrDefault(nearLocation?.radius),
  };
}

function addressFrom(suggestion: unknown, details: unknown): Address {
  const read = (...path: string[]) => getValueByPathFromUnknown(details, path) as any;
  return {
    formattedAddress: read('formatted_address'),
    location: {
      latitude: read('geometry', 'location', 'lat'),
      longitude: read('geometry', 'location', 'lng'),
    },
    colony: read('vicinity'),
    description: getValueByPathFromUnknown(suggestion, ['description']) as string,
    ...(valueIsRecord(details) && { details }),
  };
}

/**
 * Provides the token of a search session. Google charges per session, which lasts from the first
 * letter to the chosen address. The token only changes when the shopper types again, because each
 * change makes the field search, which would begin a new session for nothing.
 */
function useSearchSession() {
  const [next, setNext] = useState(() => ({ token: shortId(), lastChoice: '' }));
  const [token, setToken] = useState(next.token);
  return {
    token,
    nextToken: next.token,
    // Ignores the chosen address, which phones report as typed text.
    type: (text: string) => void (text !== next.lastChoice && setToken(next.token)),
    end: (lastChoice = '') => setNext({ token: shortId(), lastChoice }),
  };
}

/** Returns a new React key when a flow has emptied the control: only a remount clears the field. */
function useFieldKey({ value }: TextInput, nextToken: string) {
  const [field, setField] = useState({ key: nextToken, nextToken });
  // `nextToken` changes when an address is chosen. The key must not change until the address has
  // been removed.
  if (field.nextToken === nextToken || valueIsRecord(value)) return field.key;
  setField({ key: nextToken, nextToken });
  return nextToken;
}

/** A field that suggests addresses and reports the chosen one with its coordinates. */
export function PlacesAutocomplete({ control, onBlur, onFocus, inputRef, onChange }: Props) {
  const { Render, functions } = useContext(defaultRendererContext);
  const googleKey = useAppStateSelector(appStateSelectBOGoogleApiKey);
  const styles = useSearchStyles(control);
  const [isListShown, setIsListShown] = useState(false);
  const search = useSearchSession();
  const fieldKey = useFieldKey(control, search.nextToken);

  if (functions.processor.root.platformOS && !googleKey) {
    const { height, width } = control.style ?? {};
    return (
      <ErrorApiKeyRenderer
        style={{ height: computeComplexUnit(height), width: computeComplexUnit(width) }}
      />
    );
  }
  const query = {
    key: String(googleKey),
    language: 'en',
    components: control.components || undefined,
    ...nearbyOf(control),
    sessiontoken: search.token,
  };
  return (
    <Render.GooglePlacesAutocomplete
      key={fieldKey}
      accessibilityLabel={control.label}
      query={query as Search['query']}
      requestUrl={requestUrl}
      minLength={2}
      fetchDetails
      placeholder={control.placeHolder || ''}
      styles={styles}
      filterReverseGeocodingByTypes={
        autocompleteTypesToFilter(control.types) as Search['filterReverseGeocodingByTypes']
      }
      listViewDisplayed={isListShown}
      inputRef={inputRef}
      onFocus={() => {
        setIsListShown(true);
        onFocus?.();
      }}
      onBlur={() => {
        onBlur?.();
        afterPress(() => setIsListShown(false));
      }}
      onChangeText={search.type}
      onPress={(suggestion, details) => {
        const address = addressFrom(suggestion, details);
        setIsListShown(false);
        search.end(address.description);
        onChange(address);
      }}
    />
  );
}
