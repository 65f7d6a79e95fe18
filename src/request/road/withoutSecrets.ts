const secret =
  /pwd|password|token|secret|receipt|captcha|phone|mobile|contact|^tel|account|^(sms|verify)?code$|card|^id_?(no|num)|identi|formJson|agrInfo/i

/** For `JSON.stringify`: leaves out credentials, personal data and proofs of payment. */
export const withoutSecrets = (name: string, value: unknown) =>
  secret.test(name) ? undefined : value
