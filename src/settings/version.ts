/** The version that this client is built as. */
export const APP_VERSION = '3.1.5';
