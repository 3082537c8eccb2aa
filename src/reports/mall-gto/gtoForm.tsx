/*
 * The form behind both setting up and editing a connection. Its values start from `newGtoValues`
 * or `readGtoValues`, are edited by the fields under dotted names, and leave through `toGtoInput`.
 * In between, the port is text and both secrets have a place of their own, whichever kind of
 * sign-in is chosen. Stored secrets are never filled in; the fields start blank and say so when a
 * blank keeps the current one.
 */
import { formValidators } from '#src/core/validators/formValidators.ts';
import { isDamagedKey, isPrivateKey } from '#src/reports/data-connector/wire.ts';
import { __ } from '#src/reports/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { GtoConnection } from './gtoConnections.ts';
import type { GtoAuthenticationType } from './wire.ts';

/**
 * Each name is a path into `GtoValues`, so `sftp.port` stands for `values.sftp.port`. Renaming a
 * key there means changing its path here.
 */
export const GTO_FORM_FIELDS = {
  TENANT_ID: 'sftp.tenantId',
  HOST: 'sftp.host',
  PORT: 'sftp.port',
  ROOT: 'sftp.root',
  AUTHENTICATION_TYPE: 'sftp.authenticationType',
  USERNAME: 'sftp.username',
  PASSWORD: 'sftp.password',
  PRIVATE_KEY: 'sftp.privateKey',
  MALL_ID: 'mallProvider.mallId',
  LOCATION_ID: 'location.locationId',
} as const;

export interface GtoValues {
  location: { locationId: string };
  mallProvider: { mallId: string };
  sftp: {
    tenantId: string;
    host: string;
    /**
     * Text, as typed; `toGtoInput` turns it into a number.
     */
    port: string;
    root: string;
    authenticationType: GtoAuthenticationType;
    username: string;
    password: string;
    privateKey: string;
  };
}

/**
 * Spread last in `readGtoValues`, after the stored details, so both fields come out blank whatever
 * `sftp` contains.
 */
const NO_SECRETS = { password: '', privateKey: '' };

/**
 * Starts with password sign-in, the root directory and 22, the standard port for SFTP. The other
 * details are left blank for the user.
 */
export const newGtoValues = (locationId: string): GtoValues => ({
  location: { locationId },
  mallProvider: { mallId: '' },
  sftp: {
    tenantId: '',
    host: '',
    port: '22',
    root: '/',
    username: '',
    authenticationType: 'PASSWORD',
    ...NO_SECRETS,
  },
});

/**
 * The reverse of `toGtoInput` apart from the secrets: a port of 2222 becomes `'2222'` for the text
 * field.
 */
export const readGtoValues = ({ locationId, mallId, sftp }: GtoConnection): GtoValues => ({
  location: { locationId },
  mallProvider: { mallId },
  sftp: { ...sftp, port: String(sftp.port), ...NO_SECRETS },
});

/** Only the secret that the kind of sign-in needs leaves the page. */
export const toGtoInput = ({ mallProvider, sftp }: GtoValues) => {
  // Takes both secrets out of the remaining details, so that neither can slip through with
  // `...server`.
  const { password, privateKey, port, ...server } = sftp;
  // Someone may type a password and then switch to a private key. Both values are still in the
  // form at that point, but only `privateKey` is sent.
  const secret = sftp.authenticationType === 'PASSWORD' ? { password } : { privateKey };
  return { mallId: mallProvider.mallId, sftp: { ...server, port: Number(port), ...secret } };
};

const Fields = FormBinding.of<GtoValues>();
const { TextField, Select, PasswordField, TextArea } = Fields;
const required = formValidators.required();

/**
 * The digits are checked first because `Number` is too lenient on its own: it reads `'1e3'` as
 * 1000 and `' 22 '` as 22. Of the values made up of digits, `'0'` and `'65536'` are refused, while
 * `'1'` and `'65535'` pass.
 */
const isPort = (text: string) => /^\d+$/.test(text) && Number(text) > 0 && Number(text) < 65_536;
const checkPort = (text: string) => (isPort(text) ? undefined : __('Enter a number from 1 to 65535'));

export const MallField = ({ malls }: { malls: readonly { id: string; name: string }[] }) => (
  <Select
    name={GTO_FORM_FIELDS.MALL_ID}
    label={__('Mall')}
    placeholder={__('Choose a mall')}
    validate={required}
  >
    {malls.map(({ id, name }) => (
      <Select.Option key={id} value={id}>
        {name}
      </Select.Option>
    ))}
  </Select>
);

/**
 * Looks at the overall form of the key before looking for damage, so text that isn't a key gets
 * the advice to paste all of it. `undefined` means the key is accepted.
 */
function refusePrivateKey(key: string) {
  if (!isPrivateKey(key)) return __('Paste the whole key, including the “BEGIN” and “END” lines');
  return isDamagedKey(key) ? __('Part of this key is missing. Please copy it again.') : undefined;
}

/** The details that the mall has given its tenant. For an existing connection, an empty secret keeps the stored one. */
export function SftpFields({ known }: { known?: GtoAuthenticationType }) {
  // Reads the current values of the form, so choosing another kind of sign-in swaps the secret
  // field at once.
  const { values } = Fields.useFormContext();
  const { authenticationType } = values.sftp;
  // A stored secret can be kept only if the kind of sign-in stays the same. Going from `PASSWORD`
  // to `PRIVATE_KEY` makes this false, and the key becomes required; during setup `known` is
  // missing, so a secret is required too. When it is true, a blank passes, but a newly pasted key
  // is still checked.
  const isKept = known === authenticationType;
  const hint = isKept ? __('Leave blank to keep the current one') : undefined;
  // The port field sets its own `validate` after spreading these, so `checkPort` takes the place
  // of `required` there; it refuses an empty port as well. `ltr` keeps hosts and paths readable in
  // languages written from right to left.
  const plain = { autoComplete: 'off', spellCheck: false, inputDir: 'ltr', validate: required } as const;
  return (
    <>
      <TextField name={GTO_FORM_FIELDS.TENANT_ID} label={__('Tenant ID')} {...plain} />
      <TextField name={GTO_FORM_FIELDS.HOST} label={__('Host')} {...plain} />
      <TextField
        name={GTO_FORM_FIELDS.PORT}
        label={__('Port')}
        {...plain}
        inputMode="numeric"
        validate={checkPort}
      />
      <TextField name={GTO_FORM_FIELDS.ROOT} label={__('Directory')} {...plain} />
      <Select name={GTO_FORM_FIELDS.AUTHENTICATION_TYPE} label={__('Sign-in')}>
        <Select.Option value="PASSWORD">{__('Password')}</Select.Option>
        <Select.Option value="PRIVATE_KEY">{__('Private key')}</Select.Option>
      </Select>
      <TextField name={GTO_FORM_FIELDS.USERNAME} label={__('Username')} {...plain} />
      {authenticationType === 'PASSWORD' ? (
        <PasswordField
          name={GTO_FORM_FIELDS.PASSWORD}
          label={__('Password')}
          autoComplete="new-password"
          helperText={hint}
          validate={isKept ? undefined : required}
        />
      ) : (
        <TextArea
          name={GTO_FORM_FIELDS.PRIVATE_KEY}
          label={__('Private key')}
          rows={6}
          spellCheck={false}
          helperText={hint}
          validate={isKept ? (key: string) => (key ? refusePrivateKey(key) : undefined) : refusePrivateKey}
        />
      )}
    </>
  );
}
