/** What differs between deployments. A deployment's own file fills it; see `settings/` and the README. */
interface Settings {
  hosts: Record<Host, string>;
  payloadKey: string;
  supervisionPayloadKey: string;
  partner: PartnerSettings;
  identityClientSecret: string;
  helpDeskMailDomain: string;
  /** Where an officer asks for changes to her profile. */
  supervisionSupportMail: string;
  /** The whole address of the settings that the programme can change for all running apps. */
  remoteSettings: string;
  /** The whole address of a service that answers with the caller's public IP address, as plain text. */
  addressLookup: string;
  /** Where the push service's file for this app lies (google-services.json). Without it phones get no push messages. */
  googleServicesFile?: string;
  testAccount: { mobileNumber: string; otp: string };
  /** Ids on the video service of what the home recommends to workers. */
  learningVideos?: string[];
  /** What the paths of the day's voice-overs are joined to, if they don't lie with the other learning material. */
  voiceOverBase?: string;
}

/** What was agreed with the partner of the anthropometry app. */
interface PartnerSettings {
  secret: string;
  clientId: string;
  uploadSecret: string;
  uploadUrl: string;
  /** Where its app can be had. */
  downloadPage: string;
}

const HOSTS = [
  'mainApi',
  'formCdn',
  'ekycService',
  'registrationService',
  'supervisionApi',
  'supervisionSupportApi',
  'homeVisitService',
  'webSite',
  'identityProvider',
  'timeService',
  'singleSignOn',
  'documentLocker',
] as const;
type Host = (typeof HOSTS)[number];

const PARTNER = ['secret', 'clientId', 'uploadSecret', 'uploadUrl', 'downloadPage'] as const;

const NEEDED_TEXTS = [
  'payloadKey',
  'supervisionPayloadKey',
  'identityClientSecret',
  'helpDeskMailDomain',
  'supervisionSupportMail',
  'remoteSettings',
  'addressLookup',
] as const;

/** Checks the settings once, at start, so that a forgotten one is named there and not found by a worker in the field. */
export function checkSettings(given: unknown): Settings {
  const settings = (given ?? {}) as Partial<Settings>;
  const missing = [
    ...HOSTS.filter(host => !settings.hosts?.[host]).map(host => `hosts.${host}`),
    ...PARTNER.filter(name => !settings.partner?.[name]).map(name => `partner.${name}`),
    ...NEEDED_TEXTS.filter(name => !settings[name]),
  ];
  if (missing.length > 0) throw new Error(`Missing in the settings: ${missing.join(', ')}`);
  return {
    ...(settings as Settings),
    testAccount: settings.testAccount ?? { mobileNumber: '', otp: '' },
  };
}

/** The configuration record that the app reads by name: base addresses, identity realm, payload keys and secrets. */
export function buildAppConfig(settings: Settings, now = Date.now()) {
  const { hosts } = settings;
  return {
    API_URL: `${hosts.mainApi}/api/kc/`,
    API_URL_V2: `${hosts.mainApi}/api/`,
    /** Handed to the partner app, which expects no slash at the end. */
    API_URLk9r: `${hosts.mainApi}/api`,
    CDN_URL: `${hosts.formCdn}/api/kc/`,
    CdnUri: `${hosts.formCdn}/`,
    EKYC_INITIATE_URL: `${hosts.ekycService}/api/`,
    API_URL_new_reg: `${hosts.registrationService}/api/`,
    SSNonAadharPreSignedDocument: `${hosts.registrationService}/api/`,
    SSAPI_URL: `${hosts.supervisionApi}/api/v2/`,
    SSAPI_URLV3: `${hosts.supervisionApi}/api/v3/`,
    SSAPINew: `${hosts.supervisionSupportApi}/api/`,
    API_URL_SS: `${hosts.supervisionSupportApi}/api/`,
    SSAPI_URL2: `${hosts.supervisionSupportApi}/api/`,
    API_URL_HOME_VISIT: `${hosts.homeVisitService}/api/`,
    APP_WEBVIEW: `${hosts.webSite}/`,
    /** The realm's address, equal to the character to the `iss` claim of its tokens. */
    KEYCLOAK_LOGIN_URL: `${hosts.identityProvider}/realms/velora-tracker-prod`,
    TIME_SERVICE_URL: `${hosts.timeService}/api/Time/current/zone`,
    /** The national single sign-on, behind which a person's identity documents lie. */
    SIGN_ON_PAGE: `${hosts.singleSignOn}/signin`,
    /** Leads on to the page above. */
    SIGN_OFF_PAGE: `${hosts.singleSignOn}/signin/logout/Y`,
    /** Where the document locker leads someone who won't sign in to it. */
    LOCKER_CANCEL_PAGE: `${hosts.documentLocker}/oauth_partner_vl/cancel_oauth_partner/`,
    /** 32 characters used as 32 bytes of text, not decoded from hexadecimal. */
    VELORA_CY_SET: settings.payloadKey,
    SSVELORA_CY_SET: settings.supervisionPayloadKey,
    tusSecret: settings.partner.uploadSecret,
    PARTNER: settings.partner,
    IDENTITY_CLIENT_SECRET: settings.identityClientSecret,
    HELP_DESK_MAIL_DOMAIN: settings.helpDeskMailDomain,
    SUPERVISION_SUPPORT_MAIL: settings.supervisionSupportMail,
    REMOTE_SETTINGS_URL: settings.remoteSettings,
    ADDRESS_LOOKUP_URL: settings.addressLookup,
    TEST_MOBILE_NUMBER: settings.testAccount.mobileNumber,
    TEST_MOBILE_OTP: settings.testAccount.otp,
    LEARNING_VIDEOS: settings.learningVideos ?? [],
    VOICE_OVER_BASE: settings.voiceOverBase || `${hosts.formCdn}/`,
    /** The online video service's domain for short links. */
    VIDEO_SHORT_LINK_DOMAIN: 'youtu.be',
    /** The start of this run in seconds; a hand-off made hours later still carries it. */
    timest: Math.floor(now / 1000),
    DEFAULT_LANGUAGE: 'en',
  } as const;
}

export type AppConfig = ReturnType<typeof buildAppConfig>;
