/**
 * Holds the course page's paths and builds a refusal carried in the body.
 */
export const coursePage = '/packages/course/views/courseInfo/courseInfo'
export const courseInfoPath = '/api-pro/school/course/info'

export const refusal = (msg: string) => ({
  path: courseInfoPath,
  body: { code: 500, msg },
  times: 1,
})
