import { addressOf, buildSettings } from '@/shell/buildSettings';

interface ServicesUrls {
  graphql: string;
  androidCompiler: string;
  iosCompiler: string;
}

interface ClientConfigData {
  environment: string;
  servicesUrls: Record<string, ServicesUrls>;
}

export function getClientConfigBuilder(load: () => ClientConfigData) {
  const { environment, servicesUrls } = load();
  const urls = servicesUrls[environment];
  if (!urls) throw new Error(`The build names no platform backend for ${environment}`);
  return { getServicesUrls: () => urls };
}

/**
 * Addresses of the backend of the previewer, an app in which developers try out shops. A build only
 * has the addresses for its own environment.
 */
export const clientConfig = getClientConfigBuilder(() => ({
  environment: buildSettings.environment,
  servicesUrls: {
    [buildSettings.environment]: {
      graphql: addressOf(buildSettings.services.platform),
      androidCompiler: 'notsetted',
      iosCompiler: 'notsetted',
    },
  },
}));
