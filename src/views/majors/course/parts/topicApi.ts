/*
 * Gathers the requests of the major pages, two defined here and the others passed on, so that a
 * test can replace them all with one mock.
 */
import { guestCall } from '@/request/school/calls'
import type { ClassPlan, MajorTopic } from './topic/topicTypes'

export { getCourseList, getCourses } from '@/domain/course/courseLists'
export { getTopTeacher } from '@/domain/teacher/topTeachers'
export { newsList } from '@/domain/news/newsList'

export const getTopics = guestCall<MajorTopic[]>('/api-pro/school/course/topic/list')
export const getPlans = guestCall<ClassPlan[]>('/api-pro/school/course/topic/class/list')
