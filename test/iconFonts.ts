// Icon fonts are files that only a bundler finds.
jest.mock('expo-font', () => ({ isLoaded: () => true, loadAsync: async () => undefined }));
