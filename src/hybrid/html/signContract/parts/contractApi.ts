/*
 * Sends the requests for reading and signing a contract and for SMS codes. The answers come back
 * unjudged, so callers must compare the code themselves.
 */
import { get, postForm } from '@/hybrid/shared/service'
import type { ContractQuery } from './contractQuery'

/** The contract service answers with code 0 where the others use 200. */
export const contractOk = 0

export const getSignInfo = (query: ContractQuery) =>
  postForm<{ signContent?: string; signStatus?: number }>(
    '/prod-api/crm/crmContract/getSignInfo',
    query,
  )

/**
 * Picks two fields, so a `mobile` in the query is not sent with the signature.
 */
export const sign = ({ contractId, recordId }: ContractQuery, signProof: string) =>
  postForm('/prod-api/crm/crmContract/sign', { contractId, recordId, signProof })

export const sendCode = (mobile: string) =>
  get(`/prod-api/system/sms/sendCode/${encodeURIComponent(mobile)}`)

export const checkCode = (mobile: string, code: string) =>
  postForm('/prod-api/system/sms/checkCode', { mobile, code })
