/** Only Android's developer options are asked about; its pod names one that a stranger publishes. */
module.exports = { dependencies: { 'jail-monkey': { platforms: { ios: null } } } };
