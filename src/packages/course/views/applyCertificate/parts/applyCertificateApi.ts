/*
 * Defines the calls that read an applicant's details, read the results of subjects and save the
 * application. What they read is typed as partial, so callers must fill the gaps.
 */
import type { Applicant, SubjectRow } from '@/domain/certificate/applicant'
import { memberCall } from '@/request/school/calls'

const service = '/api-pro/school/member'

export const selectProofLearningMemberInfo = memberCall<Partial<Applicant>>(
  `${service}/selectProofLearningMemberInfo`,
)

/** Returns the hours and results of the given subjects. */
export const sendQuestion = memberCall<Partial<SubjectRow>[]>(
  `${service}/selectProofLearning`,
  'POST',
)

export const updateProofLearningMemberInfo = memberCall<unknown, unknown, Applicant>(
  `${service}/updateProofLearningMemberInfo`,
  'POST',
)
