// A browser can't read cards.
const refuse = () => Promise.reject(new Error('Tap to Pay needs the phone app.'));

/**
 * The whole module serves as the plugin in a browser, so each operation needs an export under its
 * exact name.
 */
export const deviceStatus = refuse;
export const getInstallationId = refuse;
export const initialize = refuse;
export const initiatePayment = refuse;
export const invalidateLocationSession = refuse;
export const configureLogging = refuse;
